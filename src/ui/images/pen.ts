import type { Picture } from '@/ui/images';

/** No pen was found. */
export const search_pen_empty: Picture = require('../../../assets/image/pen/search_pen_empty.png');
/** No page to show; 300 by 214. */
export const strokes_empty: Picture = require('../../../assets/image/pen/strokes_empty.png');
/** White, for the badge of a connected pen. */
export const connected: Picture = require('../../../assets/image/pen/connected.png');
/** Marks a student without a notebook. */
export const no_pen: Picture = require('../../../assets/image/pen/no_pen.png');
/** Zoom; white, tinted while zoom is on. */
export const suo: Picture = require('../../../assets/image/pen/suo.png');
/** Start recording the class. */
export const pdfUp: Picture = require('../../../assets/image/pen/pdfUp.png');
/** End it. */
export const pdfDown: Picture = require('../../../assets/image/pen/pdfDown.png');
/** Clear a page's strokes. */
export const clear_strokes: Picture = require('../../../assets/image/pen/clear_strokes.png');
