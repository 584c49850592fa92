import type { Picture } from '@/ui/images';

const icons: [ending: RegExp, icon: Picture][] = [
  [/pdf$/, require('../../../assets/image/work/document_pdf.png')],
  [/docx?$/, require('../../../assets/image/work/document_word.png')],
  [/pptx?$/, require('../../../assets/image/work/document_slides.png')],
];
const spreadsheet: Picture = require('../../../assets/image/work/document_sheet.png');

/** By the end of a document's name. */
export const documentIcon = (name: string) => icons.find(([ending]) => ending.test(name))?.[1] ?? spreadsheet;
