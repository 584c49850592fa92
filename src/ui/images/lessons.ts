import type { Picture } from '@/ui/images';

/** Leads to the lessons of a work or a question. */
export const play_lessons: Picture = require('../../../assets/image/lessons/play_lessons.png');

export const record_pause: Picture = require('../../../assets/image/lessons/record_pause.png');
export const record_resume: Picture = require('../../../assets/image/lessons/record_resume.png');
export const record_stop: Picture = require('../../../assets/image/lessons/record_stop.png');
export const record_discard: Picture = require('../../../assets/image/lessons/record_discard.png');

/** Show a row of tools at the right edge, and hide it. */
export const unfold_tools: Picture = require('../../../assets/image/lessons/unfold_tools.png');
export const fold_tools: Picture = require('../../../assets/image/lessons/fold_tools.png');
