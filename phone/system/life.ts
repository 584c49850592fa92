/**
 * The app from a start to its end. What it began, like timers, requests and sockets, ends with it; nothing of an ended app
 * is heard of again.
 */
type Ending = () => void;
const ignore = () => undefined;
let endings = new Set<Ending>();

/** Runs at the app's end, unless the result is called first. */
export function atEnd(ending: Ending): () => void {
  const life = endings;
  life.add(ending);
  return () => void life.delete(ending);
}

/** An answer of the system's, which an ended app never gets. */
export async function answer<T>(ready: Promise<unknown>, call: () => T): Promise<T> {
  const life = endings;
  const failure = await ready.then(ignore, (reason: unknown) => ({ reason }));
  if (life !== endings) return new Promise<T>(ignore);
  if (failure) throw failure.reason;
  return call();
}

export function endLife() {
  const ended = endings;
  endings = new Set();
  for (const ending of ended) ending();
}

const { setTimeout: begin, setInterval: repeat } = globalThis;
globalThis.setTimeout = ((run: () => void, ...given: [number]) => {
  const timer = begin(
    (...values: []) => {
      forget();
      run(...values);
    },
    ...given,
  );
  const forget = atEnd(() => clearTimeout(timer));
  return timer;
}) as typeof setTimeout;
globalThis.setInterval = ((...given: Parameters<typeof repeat>) => {
  const timer = repeat(...given);
  atEnd(() => clearInterval(timer));
  return timer;
}) as typeof setInterval;
