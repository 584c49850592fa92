import { redact } from '@/domain/text/redact';
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';
import { onUncaught } from './uncaught';

const folder = `${files.folders.documents}/strokes_caches`;
/** Characters; a longer log keeps its newer half. */
const longest = 2_000_000;

export const getStrokesPath = (key: string) => `${folder}/${key}.txt`;

/** Texts waiting for their file, and the write that will take them. */
interface Waiting {
  texts: string[];
  written: Promise<void>;
}
const waiting = new Map<string, Waiting>();
const lastSteps = new Map<string, Promise<void>>();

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

async function append(path: string, text: string) {
  await files.append(path, text);
  // Another window of the app may have cleared it by now.
  if ((await files.size(path).catch(() => 0)) <= longest) return;
  const all = await files.readText(path);
  await files.write(path, all.slice(-longest / 2));
}

/** Appends a text to the log of that key and gives its path. Texts of one moment are written together, in order. */
export async function writeStream({ key, value }: { key: string; value: string }): Promise<string> {
  const path = getStrokesPath(key);
  let next = waiting.get(path);
  if (!next) {
    const texts: string[] = [];
    const written = inTurn(path, () => {
      waiting.delete(path);
      return append(path, texts.join(''));
    });
    next = { texts, written };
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

/** What is still to be sent to the support. */
export const uploadLogKey = 'upload_to_service_log';

/** Clears the logs of what a user did and was told, all but the failures that wait for their upload. */
export async function forgetLogs(): Promise<void> {
  await Promise.allSettled(lastSteps.values());
  const paths = (await files.list(folder))
    .filter((name) => !name.startsWith(uploadLogKey))
    .map((name) => `${folder}/${name}`);
  await Promise.allSettled(paths.map((path) => inTurn(path, () => files.delete(path))));
}

/** The host's own log files; ours hold the failures that nobody has dealt with. */
export interface LogsModule {
  setLogsConfig(on: boolean, kind: 1): void;
  getLogFiles(): Promise<string[]>;
  clearLogs(): void;
}

const hostLogs = `${files.folders.documents}/host_logs`;
/** Its name has it uploaded with the app's own log. */
const failureLog = `${hostLogs}/failures_upload.txt`;

let isOn: boolean | undefined;

function noteFailure(failure: unknown) {
  const text = failure instanceof Error ? (failure.stack ?? failure.message) : String(failure);
  if (isOn) append(failureLog, `${new Date().toISOString()} ${redact(text)}\n`).catch(() => undefined);
}

const ours: LogsModule = {
  setLogsConfig(on) {
    if (isOn === undefined) onUncaught(noteFailure);
    isOn = on;
  },
  getLogFiles: async () => (await files.list(hostLogs)).map((name) => `${hostLogs}/${name}`),
  clearLogs: () => void files.delete(hostLogs).catch(() => undefined),
};

export const logsModule = hostModule('LogsModule', ours);
