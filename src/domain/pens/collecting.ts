/** A pass over the pens of a class. */
export interface CollectPass {
  pens: readonly string[];
  /** All that the teacher chose. */
  all: readonly string[];
  /** How often in a row each pen has failed. */
  failures: Readonly<Record<string, number>>;
}

/** A pen is tried alone so many times after the pass in which it failed first. */
const retries = 3;

type Asks = (mac: string) => boolean;

/**
 * How a pass went, and the next: the pens that aren't done, until trying them again is no use; then all of them. One
 * that got further needs only more time, and has not failed.
 */
export function afterPass({ pens, all, failures }: CollectPass, isDone: Asks, gotFurther: Asks = () => false) {
  const before = pens.length === all.length ? {} : failures;
  const left = pens.filter((mac) => !isDone(mac));
  const countOf = (mac: string) => (gotFurther(mac) ? 0 : (before[mac] ?? 0) + 1);
  const counts = { ...before, ...Object.fromEntries(left.map((mac) => [mac, countOf(mac)])) };
  const next: CollectPass = {
    pens: left.every((mac) => counts[mac]! > retries) ? all : left,
    all,
    failures: counts,
  };
  return { success: pens.length - left.length, next };
}

/** The same pass without the pens that nobody in the class has any more; absent when none is left. */
export function passWith(held: ReadonlySet<string | undefined>, pass: CollectPass): CollectPass | undefined {
  const all = pass.all.filter((mac) => held.has(mac));
  const pens = pass.pens.filter((mac) => held.has(mac));
  return all.length > 0 ? { ...pass, all, pens: pens.length > 0 ? pens : all } : undefined;
}
