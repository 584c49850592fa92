/** Millimetres from the page's upper left corner. */
export type PaperPoint = [x: number, y: number];
