let wanted = false;
let lock: WakeLockSentinel | undefined;

/** The browser lets go of the lock whenever the page is hidden. */
async function follow() {
  if (wanted && !document.hidden) lock = await navigator.wakeLock?.request('screen').catch(() => undefined);
  else await lock?.release();
}

document.addEventListener('visibilitychange', () => void follow());

export function keepAwake(on: boolean): void {
  wanted = on;
  void follow();
}
