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

/** How a pass went, and the next: the pens that failed, until trying them again is no use; then all of them. */
export function afterPass({ pens, all, failures }: CollectPass, isDone: (mac: string) => boolean) {
  const before = pens.length === all.length ? {} : failures;
  const failed = pens.filter((mac) => !isDone(mac));
  const counts = { ...before, ...Object.fromEntries(failed.map((mac) => [mac, (before[mac] ?? 0) + 1])) };
  const next: CollectPass = {
    pens: failed.every((mac) => counts[mac]! > retries) ? all : failed,
    all,
    failures: counts,
  };
  return { success: pens.length - failed.length, next };
}
