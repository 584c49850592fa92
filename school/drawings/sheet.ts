import { widthOf } from './fonts';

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
  /** For who copies or searches a document's text: a path shows it. */
  isHidden?: boolean;
}

interface PlacedPath {
  path: string;
  x: number;
  y: number;
  /** Of the paper's ruling, in place of a drawing's lines. */
  isRule?: boolean;
  /** Of a text: as thin as its characters. */
  isFine?: boolean;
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

export const shifted = <T extends { x: number; y: number }>(all: T[], right: number, down: number) =>
  all.map((each) => ({ ...each, x: each.x + right, y: each.y + down }));

export const centred = (text: string, x: number, y: number, size: number, isBold?: boolean) => ({
  text,
  y,
  size,
  isBold,
  x: x - widthOf(text, size) / 2,
});
