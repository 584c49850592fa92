/** What the phones' engine has beyond the language of 2022, and no more: typed arrays lack these, and arrays `toSorted`. */
interface ReadonlyArray<T> {
  findLast<S extends T>(matches: (value: T, index: number, all: readonly T[]) => value is S): S | undefined;
  findLast(matches: (value: T, index: number, all: readonly T[]) => unknown): T | undefined;
  findLastIndex(matches: (value: T, index: number, all: readonly T[]) => unknown): number;
  toReversed(): T[];
  with(index: number, value: T): T[];
}
interface Array<T> {
  findLast<S extends T>(matches: (value: T, index: number, all: T[]) => value is S): S | undefined;
  findLast(matches: (value: T, index: number, all: T[]) => unknown): T | undefined;
  findLastIndex(matches: (value: T, index: number, all: T[]) => unknown): number;
  toReversed(): T[];
  with(index: number, value: T): T[];
}
