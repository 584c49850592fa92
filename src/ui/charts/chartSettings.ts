import type { Figure } from '@/domain/reports/figure';
import { colors } from '@/ui/colors';

export interface PointRecord {
  /** A text is shown as it stands: "7.50". What is no number is a gap. */
  value: Figure;
  itemStyle?: { color?: string; fontSize?: number };
  label?: { position?: 'top' | 'bottom' };
}

export interface ValueAxis {
  min?: number;
  max?: number;
  axisLabel?: { formatter?: (value: number) => string };
}

export interface ChartData {
  /** One entry for each category. */
  series?: (Figure | PointRecord)[];
  categories?: string[];
  yAxis?: ValueAxis;
}

export interface ChartSettings {
  kind: 'bar' | 'line';
  /** The categories run up the side, the values along the bottom. */
  isSideways?: boolean;
  /** Degrees by which the categories' labels are turned, against the clock. */
  rotate: number;
  /** From the axis to those labels. */
  labelGap: number;
  /** The least room beside and under the plot. */
  left: number;
  bottom: number;
  keepsTooltip?: boolean;
}

// prettier-ignore
export const chartPresets = {
  bar:          { kind: 'bar',  rotate: -60,  labelGap: 20, left: 16,  bottom: 140 },
  line:         { kind: 'line', rotate: -90,  labelGap: 10, left: 34,  bottom: 140 },
  verticalLine: { kind: 'line', rotate: -120, labelGap: 14, left: 134, bottom: 80, isSideways: true, keepsTooltip: true },
} satisfies Record<string, ChartSettings>;

/** Along the axis, in a chart that grows with its categories. */
export const roomPerCategory = 80;
export const chartHeight = 350;
export const holderHeight = 360;

/** Given as attributes, never by a style sheet, so that a capture of the chart keeps them. */
export const chartFont = { fontFamily: 'sans-serif', fontSize: 12, fill: colors.text };

export const hasPoints = ({ series, categories }: ChartData) => !!series?.length && !!categories?.length;
