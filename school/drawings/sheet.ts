/** A printed page: where everything stands on A4 at 300 dots an inch. */
export interface Sheet {
  title: string;
  texts: PlacedText[];
  paths: PlacedPath[];
  pictures: PlacedPicture[];
  boxes: SheetBox[];
}

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface PlacedText {
  text: string;
  x: number;
  /** Of the line on which the characters stand. */
  y: number;
  size: number;
  isBold?: boolean;
}

interface PlacedPath {
  path: string;
  x: number;
  y: number;
  /** Of the paper's ruling, in place of a drawing's lines. */
  isRule?: boolean;
}

export interface Bitmap {
  type: 'png' | 'jpeg';
  bytes: Buffer;
  width: number;
  height: number;
}

export type PlacedPicture = Area & Pick<Bitmap, 'type' | 'bytes'>;

/** A place to write on: a blank, a pair of brackets or a ruled line. `y` is the line on which the characters stand. */
export type Blank = Omit<Area, 'height'>;

/** What a question, or one of its sub-questions, takes of a page. */
export interface SheetBox extends Area {
  questionId: string;
  /** Place of the sub-question, from 0. */
  part?: number;
  blanks: Blank[];
}
export const pageWidth = 2480;
export const pageHeight = 3508;
/** From one line for an answer to the next. */
export const ruling = 110;

const narrow = " .,:;!'()fijlrtːˈˌ";
/** Of the phonetic alphabet. */
const phonetic = /[æðŋɐ-ʯ]/;
const broad = 'ABCDGHKMNOQRUVXYw';
const broadest: Record<string, number> = { m: 0.78, '%': 0.83, '@': 0.92, W: 0.94 };

/** Stands behind each character that is underlined. */
export const underline = '\u0332';

/** In parts of the font's size. Pictures and documents are both held to it, so that a blank is at one place in both. */
export function widthOfCharacter(character: string): number {
  if (/[⁰¹²³⁴-⁹⁻₀-₉]/.test(character) || narrow.includes(character)) return 0.34;
  if (broad.includes(character)) return 0.72;
  if (character === underline) return 0;
  if (phonetic.test(character)) return 0.68;
  return broadest[character] ?? (character > '~' ? 1 : 0.54);
}

export const widthOf = (text: string, size: number) =>
  [...text].reduce((width, character) => width + widthOfCharacter(character) * size, 0);

export const centred = (text: string, x: number, y: number, size: number, isBold?: boolean) => ({
  text,
  y,
  size,
  isBold,
  x: x - widthOf(text, size) / 2,
});
