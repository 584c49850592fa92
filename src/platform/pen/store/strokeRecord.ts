import { lacking, numbersOf, withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { packPoints, unpackPoints, type StrokeRun } from '@/domain/pens/stroke';

export interface PageOfWriter {
  owner: string;
  pi: number;
  pt: number;
}

/** Running numbers of a pen, from the first to before `end`. */
export interface Span {
  mac: string;
  from: number;
  end: number;
}

/** A run of points as this device keeps it. */
export interface StrokeRecord extends Omit<StrokeRun, 'points'>, PageOfWriter {
  /** x, y, x, y … in hundredths of a millimetre. */
  points: Uint16Array;
  /** How many of its points, from the first, the school has. */
  sent: number;
  /** The account that uploads the others; absent when there are none. */
  waiting?: string;
}

export const countOf = ({ points }: Pick<StrokeRecord, 'points'>) => points.length / 2;
export const endOf = (record: Pick<StrokeRecord, 'points' | 'num'>) => record.num + countOf(record);
/** Of one pen's records: the numbers from the first of their points to the last. */
export const spanOf = (records: readonly StrokeRecord[]): Span =>
  records.reduce(
    ({ from, end }, record) => ({
      mac: record.mac,
      from: Math.min(from, record.num),
      end: Math.max(end, endOf(record)),
    }),
    { mac: '', from: Infinity, end: 0 },
  );
export const pointsIn = (records: readonly StrokeRecord[]) => records.reduce((sum, record) => sum + countOf(record), 0);
export const pageNameOf = ({ owner, pi, pt }: PageOfWriter) => `${owner} ${pi}-${pt}`;
export const samePage = (one: PageOfWriter, other: PageOfWriter) =>
  one.owner === other.owner && one.pi === other.pi && one.pt === other.pt;

/** Whether nothing would change if one took the place of the other. */
export function sameRecord({ points, ...one }: StrokeRecord, { points: otherPoints, ...other }: StrokeRecord): boolean {
  const names = Object.keys({ ...one, ...other }) as (keyof typeof one)[];
  return (
    names.every((name) => one[name] === other[name]) &&
    points.length === otherPoints.length &&
    points.every((length, place) => length === otherPoints[place])
  );
}

/** Writing that the school has. */
export function recordOf(run: StrokeRun, owner: string): StrokeRecord {
  const points = unpackPoints(run.points);
  return { ...run, owner, points, sent: points.length / 2 };
}

export function runOf(record: StrokeRecord): StrokeRun {
  const { owner: _owner, sent: _sent, waiting: _waiting, ...run } = record;
  return { ...run, points: packPoints(record.points) };
}

/** The points with the running numbers from `from` to before `end`. */
export function partOf(record: StrokeRecord, from: number, end = endOf(record)): StrokeRecord {
  if (from === record.num && end === endOf(record)) return record;
  const sent = Math.min(Math.max(record.num + record.sent - from, 0), end - from);
  const part = {
    ...record,
    num: from,
    sent,
    points: record.points.slice((from - record.num) * 2, (end - record.num) * 2),
  };
  if (sent === end - from) delete part.waiting;
  return part;
}

/** The part that the school lacks. */
export const unsentPart = (record: StrokeRecord) => partOf(record, record.num + record.sent);

/** The parts that `numbers` lacks. */
export const unknownParts = (record: StrokeRecord, numbers: NumberSet) =>
  lacking(numbers, record.num, endOf(record)).map(([from, end]) => partOf(record, from, end));

const rowsOf = (records: readonly StrokeRecord[]) => records.map((record) => [record.num, endOf(record)] as const);

export function numbersByPen(records: readonly StrokeRecord[]): Map<string, NumberSet> {
  const pens = new Set(records.map(({ mac }) => mac));
  return new Map([...pens].map((mac) => [mac, numbersOf(rowsOf(records.filter((record) => record.mac === mac)))]));
}

/** Both, with each point once. */
export function together(records: readonly StrokeRecord[], more: readonly StrokeRecord[]): StrokeRecord[] {
  const known = numbersByPen(records);
  return [...records, ...more.flatMap((record) => unknownParts(record, known.get(record.mac) ?? []))];
}

/** The parts that `seen`, by their pens, lacks so far. */
export const unseen = (records: readonly StrokeRecord[], seen: Map<string, NumberSet>): StrokeRecord[] =>
  records.flatMap((record) => {
    const numbers = seen.get(record.mac) ?? [];
    seen.set(record.mac, withNumbers(numbers, record.num, endOf(record)));
    return unknownParts(record, numbers);
  });

/** A stroke that never ends goes on in further records. */
const mostPoints = 1000;

/** One record of both when `next` goes on where `record` ends. */
export function joined(record: StrokeRecord, next: StrokeRecord): StrokeRecord | undefined {
  const goesOn =
    endOf(record) === next.num &&
    record.mac === next.mac &&
    record.stroke === next.stroke &&
    record.tk === next.tk &&
    record.fc === next.fc &&
    samePage(record, next) &&
    (record.waiting === undefined || record.waiting === next.waiting) &&
    countOf(record) + countOf(next) <= mostPoints;
  if (!goesOn) return undefined;
  const points = new Uint16Array(record.points.length + next.points.length);
  points.set(record.points);
  points.set(next.points, record.points.length);
  const sent = record.waiting === undefined ? record.sent + next.sent : record.sent;
  return { ...record, points, sent, waiting: next.waiting };
}

/**
 * In the order in which it was written. A pen's numbers tell its own, since the parts of a stroke may have their times from
 * anywhere in it; the times only decide between pens.
 */
export function inOrder(records: readonly StrokeRecord[]): StrokeRecord[] {
  const latest = new Map<string, number>();
  const timed = [...records]
    .sort((one, other) => one.num - other.num)
    .map((record) => {
      const time = Math.max(record.time, latest.get(record.mac) ?? 0);
      latest.set(record.mac, time);
      return { record, time };
    });
  return timed.sort((one, other) => one.time - other.time).map(({ record }) => record);
}

/** The same writing in as few records as can be. */
export function merged(records: readonly StrokeRecord[]): StrokeRecord[] {
  const all: StrokeRecord[] = [];
  for (const record of records) {
    const whole = all.length > 0 ? joined(all.at(-1)!, record) : undefined;
    if (whole) all[all.length - 1] = whole;
    else all.push(record);
  }
  return all;
}
