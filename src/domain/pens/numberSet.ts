/** A set of whole numbers as sorted pairs: the first number of a row without gaps, and the one after its last. */
export type NumberSet = readonly number[];

export function withNumbers(set: NumberSet, from: number, end: number): NumberSet {
  const before: number[] = [];
  const after: number[] = [];
  for (let place = 0; place < set.length; place += 2) {
    const start = set[place]!;
    const stop = set[place + 1]!;
    if (stop < from) before.push(start, stop);
    else if (start > end) after.push(start, stop);
    else {
      from = Math.min(from, start);
      end = Math.max(end, stop);
    }
  }
  return [...before, from, end, ...after];
}

/** The rows between `from` and `end` that the set lacks. */
export function lacking(set: NumberSet, from: number, end: number): [from: number, end: number][] {
  const rows: [number, number][] = [];
  for (let place = 0; place < set.length && from < end; place += 2) {
    const start = set[place]!;
    const stop = set[place + 1]!;
    if (stop <= from) continue;
    if (start >= end) break;
    if (start > from) rows.push([from, start]);
    from = stop;
  }
  if (from < end) rows.push([from, end]);
  return rows;
}

/** Its rows without gaps. */
export const rowsIn = (set: NumberSet) =>
  set.flatMap((from, place) => (place % 2 ? [] : [[from, set[place + 1]!] as const]));

/** The set of all rows, given in any order. */
export function numbersOf(rows: readonly (readonly [from: number, end: number])[]): NumberSet {
  const set: number[] = [];
  for (const [from, end] of [...rows].sort((one, other) => one[0] - other[0])) {
    if (set.length > 0 && from <= set.at(-1)!) set[set.length - 1] = Math.max(end, set.at(-1)!);
    else set.push(from, end);
  }
  return set;
}

export const bothOf = (one: NumberSet, other: NumberSet): NumberSet => numbersOf([...rowsIn(one), ...rowsIn(other)]);
