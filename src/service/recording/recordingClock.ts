/** Unlike the date, nobody can set it. */
declare const performance: { now(): number };

const lookEvery = 200;

/**
 * Counts real time without the pauses, so that a busy page loses none. Its seconds are the nearest whole ones, as they
 * go out as the video's length.
 */
export function recordingClock(limit: number, onSeconds: (seconds: number) => void, onLimit: () => void) {
  let counted = 0;
  let since = 0;
  let timer: ReturnType<typeof setInterval> | undefined;

  function look() {
    const now = performance.now();
    counted += now - since;
    since = now;
    onSeconds(Math.min(limit, Math.round(counted / 1000)));
  }
  function stand() {
    if (timer === undefined) return;
    clearInterval(timer);
    timer = undefined;
    look();
  }
  /** What was counted so far was no recording yet. */
  function restart() {
    counted = 0;
    since = performance.now();
    onSeconds(0);
  }
  function run() {
    since = performance.now();
    timer = setInterval(() => {
      look();
      if (counted < limit * 1000) return;
      stand();
      onLimit();
    }, lookEvery);
  }
  return { run, stand, restart };
}
