import { createContext } from 'react';

export interface Stretch {
  from: number;
  to: number;
}

interface ChartHolder {
  /** What lies near the view along the way that it scrolls; absent: everything. */
  near?: Stretch & { horizontal: boolean };
  /** What is in view of a chart that scrolls sideways; absent: its whole width. */
  inView?: () => Stretch;
  /** Makes the holder wait for a chart, until the function that it returns is called. */
  waitForChart?: () => () => void;
}

/** What a `DelayChart` tells the chart in it. */
export const ChartHolderContext = createContext<ChartHolder>({});
