import { scaleLinear } from 'd3-scale';
import { figureText } from '@/domain/reports/figure';
import { chartFont, type ChartData, type ChartSettings, type PointRecord } from './chartSettings';

export interface ChartPoint extends Omit<PointRecord, 'value'> {
  index: number;
  category: string;
  /** The value as given, with two decimals at most; "" for a gap. */
  text: string;
  /** Places on the category axis and on the value axis; a gap has none on the latter. */
  along: number;
  across?: number;
}

/** Room for the label of the highest value. */
const top = 28;
const longestLabelLine = 120;

/** Near enough without measuring: Chinese characters are square, the rest is narrower. */
const textWidth = (text: string) =>
  [...text].reduce((sum, letter) => sum + (letter > '\xff' ? 1 : 0.6), 0) * chartFont.fontSize;

/** A long label goes on in further lines; none is cut off. */
export function labelLines(label: string): string[] {
  const lines = [''];
  for (const letter of label) {
    if (textWidth(lines.at(-1) + letter) > longestLabelLine) lines.push('');
    lines[lines.length - 1] += letter;
  }
  return lines;
}

function readEntry(entry: NonNullable<ChartData['series']>[number]) {
  const { value, ...look }: PointRecord = typeof entry === 'object' && entry ? entry : { value: entry };
  const given = String(value ?? '').trim();
  const text = /\.\d{3}/.test(given) ? figureText(given) : given;
  const isGap = text === '' || !Number.isFinite(Number(text));
  return { ...look, text: isGap ? '' : text, value: isGap ? undefined : Number(text) };
}

function valueScale(values: number[], yAxis: ChartData['yAxis']) {
  const lowest = Math.min(0, ...values);
  const highest = Math.max(0, ...values);
  const scale = scaleLinear().domain([lowest, highest === lowest ? 1 : highest]);
  const [min, max] = scale.nice(5).domain() as [number, number];
  return scale.domain([yAxis?.min ?? min, yAxis?.max ?? max]).clamp(true);
}

/** Where everything lies in a chart of this size. */
export function chartLayout(data: ChartData, settings: ChartSettings, width: number, height: number) {
  const { series = [], categories = [], yAxis } = data;
  const { isSideways, rotate } = settings;
  const entries = categories.map((name, index) => ({ category: name ?? '', index, ...readEntry(series[index]) }));
  const values = entries.flatMap(({ value }) => value ?? []);
  const scale = valueScale(values, yAxis);
  // There are no half students or questions.
  const areCounts = values.every(Number.isInteger);
  const ticks = scale
    .ticks(5)
    .filter((value) => !areCounts || Number.isInteger(value))
    .map((value) => ({ value, text: yAxis?.axisLabel?.formatter?.(value) ?? String(value) }));

  const left = Math.max(settings.left, ...ticks.map(({ text }) => textWidth(text) + 12));
  const bottom = height - settings.bottom;
  // The last label leans out to the right, by more than its half of the band when it is long.
  const lastLines = labelLines(entries.at(-1)?.category ?? '');
  const lean = textWidth(lastLines[0]!) * Math.cos((rotate * Math.PI) / 180) + lastLines.length * 7;
  const right = width - (isSideways ? 44 : Math.max(12, lean + 4 - (width - left - lean) / entries.length / 2));

  const band = (isSideways ? bottom - top : right - left) / entries.length;
  /** Where the band of the category at `index` begins. */
  const edge = (index: number) => (isSideways ? bottom - index * band : left + index * band);
  // A label under the lowest bar stays clear of the categories.
  const foot = values.some((value) => value < 0) ? 22 : 0;
  scale.range(isSideways ? [left + foot, right] : [bottom - foot, top]);

  const points = entries.map(({ value, ...entry }): ChartPoint => ({
    ...entry,
    along: edge(entry.index + 0.5),
    across: value === undefined ? undefined : scale(value),
  }));
  return {
    ...settings,
    width,
    height,
    points,
    band,
    edge,
    ticks: ticks.map(({ value, text }) => ({ text, across: scale(value) })),
    zero: scale(0),
    /** The plot's extent on the value axis; the category axis stands at `base`. */
    base: isSideways ? left : bottom,
    far: isSideways ? right : top,
    place: (along: number, across: number) => (isSideways ? { x: across, y: along } : { x: along, y: across }),
  };
}

export type ChartLayout = ReturnType<typeof chartLayout>;

/** The rectangle between two places of each axis. */
export function boxOf({ place }: ChartLayout, along: [number, number], across: [number, number]) {
  const one = place(along[0], across[0]);
  const other = place(along[1], across[1]);
  return {
    left: Math.min(one.x, other.x),
    top: Math.min(one.y, other.y),
    width: Math.abs(one.x - other.x),
    height: Math.abs(one.y - other.y),
  };
}
