import { createContext } from 'react';

interface ChartHolder {
  /** What lies near the view along the way that it scrolls; absent: everything. */
  near?: { horizontal: boolean; from: number; to: number };
  /** Makes the holder wait for a chart, until the function that it returns is called. */
  waitForChart?: () => () => void;
}

/** What a `DelayChart` tells the chart in it. */
export const ChartHolderContext = createContext<ChartHolder>({});
