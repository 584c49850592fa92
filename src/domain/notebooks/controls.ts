/** A press on a screen whose controls hide themselves. */
export interface ScreenPress {
  x: number;
  y: number;
  /** Of the window, less the top inset. */
  width: number;
  height: number;
  isHidden: boolean;
}

/** 'show' also starts the controls' time anew; none: the press changes nothing. */
export type PressRule = (press: ScreenPress) => 'show' | 'hide' | undefined;

const edges = { side: 60, end: 80 };

/** In a notebook a press in the middle hides the controls; any other brings or keeps them. */
export const notebookPressRule: PressRule = ({ x, y, width, height, isHidden }) => {
  const isCentral = x > edges.side && x < width - edges.side && y > edges.end && y < height - edges.end;
  return isCentral && !isHidden ? 'hide' : 'show';
};
