/*
 * Chooses a document's icon: `endingOf` cuts the ending off, the first pattern that fits it gives
 * the picture, and whatever fits none gets the spreadsheet.
 */
import { endingOf } from '@/domain/text/text';
import type { Picture } from '@/ui/images';

/**
 * The patterns want the dot and lower case; `/^\.docx?$/` takes `.doc` and `.docx`, but not
 * `.docm`.
 */
const icons: [ending: RegExp, icon: Picture][] = [
  [/^\.pdf$/, require('../../../assets/image/work/document_pdf.png')],
  [/^\.docx?$/, require('../../../assets/image/work/document_word.png')],
  [/^\.pptx?$/, require('../../../assets/image/work/document_slides.png')],
];
const spreadsheet: Picture = require('../../../assets/image/work/document_sheet.png');

/** By the ending of a document's name or address. */
export const documentIcon = (name: string) => icons.find(([ending]) => ending.test(endingOf(name)))?.[1] ?? spreadsheet;
