import { delay } from '@/domain/time/time';
import { files } from '@/platform/files/files';

const folder = `${files.folders.documents}/strokes_caches`;
/** Characters; a longer log keeps its newer half. */
const longest = 2_000_000;

export const getStrokesPath = (key: string) => `${folder}/${key}.txt`;

/** What is still to be sent to the support. */
export const uploadLogKey = 'upload_to_service_log';
const failures = getStrokesPath(uploadLogKey);

/** Texts waiting for their file, and the write that will take them. */
interface Waiting {
  texts: string[];
  written: Promise<void>;
}
const waiting = new Map<string, Waiting>();
const lastSteps = new Map<string, Promise<void>>();
const writtenAt = new Map<string, number>();
/** Between two writes of a log: a class that writes fills several of them with hundreds of texts a second. */
const pause = 1000;

/** Whatever is done to a log waits until the step before has ended. */
function inTurn(path: string, step: () => Promise<void>): Promise<void> {
  const done = (lastSteps.get(path) ?? Promise.resolve()).then(step);
  // A failed one must not hold up the later ones.
  lastSteps.set(
    path,
    done.catch(() => undefined),
  );
  return done;
}

export async function appendToLog(path: string, text: string) {
  await files.append(path, text);
  // Another window of the app may have cleared it by now.
  if ((await files.size(path).catch(() => 0)) <= longest) return;
  const all = await files.readText(path);
  await files.write(path, all.slice(-longest / 2));
}

async function writeSoon(path: string, texts: string[]) {
  const passed = Date.now() - (writtenAt.get(path) ?? 0);
  // A failure may be the last thing that happens.
  if (path !== failures && passed >= 0 && passed < pause) await delay(pause - passed);
  await inTurn(path, async () => {
    waiting.delete(path);
    writtenAt.set(path, Date.now());
    // A full phone goes on without its logs.
    if (texts.length > 0) await appendToLog(path, texts.join('')).catch(() => undefined);
  });
}

/** Appends a text to the log of that key and gives its path. Texts of one second are written together, in order. */
export async function writeStream({ key, value }: { key: string; value: string }): Promise<string> {
  const path = getStrokesPath(key);
  let next = waiting.get(path);
  if (!next) {
    const texts: string[] = [];
    next = { texts, written: writeSoon(path, texts) };
    waiting.set(path, next);
  }
  next.texts.push(value);
  await next.written;
  return path;
}

/** A log's line that says when something happened. */
export function timeLine(): string {
  const now = new Date();
  return `=====   time = ${now.getHours()}:${now.getMinutes()}:${now.getSeconds()}\n`;
}

/** Clears the logs of what a user did and was told. Failures that nobody has sent would go out in the next user's name. */
export async function forgetLogs(): Promise<void> {
  for (const { texts } of waiting.values()) texts.length = 0;
  await Promise.allSettled(lastSteps.values());
  const paths = (await files.list(folder)).map((name) => `${folder}/${name}`);
  await Promise.allSettled(paths.map((path) => inTurn(path, () => files.delete(path))));
}
