/*
 * Tests uploadAppLogs with real file calls and a faked send. The fake reads the file at the moment
 * of sending and records its text if the reply is truthy, so a test decides the outcome by
 * swapping the answer function.
 */
import { Blob } from 'node:buffer';
import { addAppLog } from '@/api/shell/appLog';
import { files } from '@/platform/files/files';
import { getStrokesPath, writeStream } from '@/platform/logs/logs';
import { uploadAppLogs } from './logUpload';

// The simulated document's own can't be read.
Object.assign(globalThis, { Blob });

const key = 'upload_to_service_log';
const log = (value: string) => writeStream({ key, value });

/** The texts that arrived, and what the server does with the next one. */
let arrived: string[] = [];
let answer: () => Promise<unknown> = async () => true;

beforeEach(() => {
  arrived = [];
  answer = async () => true;
  jest.spyOn(addAppLog, 'send').mockImplementation(async ({ file }) => {
    const text = await files.readText(file.uri);
    const reply = await answer();
    if (reply) arrived.push(text);
    return reply;
  });
});
afterEach(() => jest.restoreAllMocks());

test('what is logged during an upload follows it, and nothing arrives twice', async () => {
  await log('first');
  // While the first file is being sent, this puts the normal answer back, logs more and starts a
  // second upload. That one returns at once because the path is under way; the outer loop then
  // finds the new file and sends it.
  answer = async () => {
    answer = async () => true;
    await log('second');
    await uploadAppLogs();
    return true;
  };
  await uploadAppLogs();
  expect(arrived).toEqual(['first', 'second']);
  await uploadAppLogs();
  expect(arrived).toHaveLength(2);
  expect(await files.exists(getStrokesPath(key))).toBe(false);
});

// A rejection leaves the upload through its catch, an undefined reply through an early return;
// both must keep the renamed file.
test.each([
  ['fails', async () => Promise.reject(new Error('Network Error'))],
  ['is answered without a word', async () => undefined],
])('a log whose upload %s goes out the next time, before later ones', async (_, refuse) => {
  await log('kept');
  answer = refuse;
  await uploadAppLogs();
  // The kept text now lies under the renamed path, so this begins a new file, which is sent after
  // it.
  await log('later');
  answer = async () => true;
  await uploadAppLogs();
  expect(arrived).toEqual(['kept', 'later']);
});

test('of the host’s logs only those meant for it are sent', async () => {
  // Of the two names just the first contains "_upload.txt", by which the upload filters.
  const paths = ['pen_upload.txt', 'pen.txt'].map((name) => `${files.folders.documents}/host_logs/${name}`);
  await Promise.all(paths.map((path) => files.write(path, path)));
  await uploadAppLogs();
  expect(arrived).toEqual([paths[0]]);
});
