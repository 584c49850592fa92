/** Thickness and colour of what a pen writes, by code 1 to 3. */
export interface Ink {
  tk: number;
  fc: number;
}

export const tkWidths = [1, 2, 3];
export const fcColors = ['#000E18', '#FF0400', '#0096FF'];

/** Codes beyond the tables start over; what is no code counts as the first. */
export const inkRow = (code: number) => Math.max(0, code - 1) % 3;

/** Width of a line in millimetres: the thickness code's, scaled by the width that the user chose for all strokes. */
export const lineWidth = (tk: number, penWidth: number) => 0.2 + 0.2 * tkWidths[inkRow(tk)]! * penWidth;
