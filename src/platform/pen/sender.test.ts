/*
 * Runs the sender on the real store code, with only the request and the log replaced, and checks
 * which bodies go out, in which order and under which token. Tests write strokes before they sign
 * in, then move the faked clock to end pauses. The sender keeps its pauses and refusals between
 * tests, so each test takes a new pen and signs out afterwards.
 */
import { countPoints, strokeFormOf } from '@/domain/pens/stroke';
import { decodeForm } from '@/domain/text/formCodec';
import { request, TransportFailure, type HttpRequest } from '@/platform/net/http';
import { setAccount, setSettings, type AppSettings } from './appSettings';
import { keep } from './keeping';
import { waitingFor } from './pointStore';
import { resume, send } from './sender';
import { writingOf } from './testWriting';

// Only `request` is replaced: the fake below still throws the module's own `TransportFailure`.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual<object>('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/platform/logs/logs', () => ({ writeStream: jest.fn() }));
const server = jest.mocked(request);

/** What a body got, in order; the last stands for all that follow. */
function answers(...outcomes: ('taken' | 'lost' | 'refused' | 'loggedOut')[]) {
  // Handed out before any request and filled as they come, so a test reads later bodies from the
  // same array.
  const bodies: { owner: string; token: string; numbers: number[]; outcome: string }[] = [];
  server.mockImplementation(async ({ body, headers }: HttpRequest) => {
    const outcome = outcomes[Math.min(bodies.length, outcomes.length - 1)]!;
    const { userOrStudentId, studentStrokes } = strokeFormOf(decodeForm(String(body)));
    // Spells out a run by its points: one that starts at 5 with 2 points gives 5 and 6.
    const numbers = studentStrokes.flatMap((run) => Array.from({ length: countPoints(run) }, (_, i) => run.num + i));
    bodies.push({ owner: userOrStudentId, token: headers!.Authorization!, numbers, outcome });
    // The body is noted before this, so a lost one counts as an attempt too.
    if (outcome === 'lost') throw new TransportFailure(false);
    const status = outcome === 'taken' ? 0 : 1;
    const errCode = outcome === 'loggedOut' ? 241001 : 200400;
    return { status: 200, text: JSON.stringify({ status, errCode }), header: () => null };
  });
  return bodies;
}

function signIn(account: string) {
  setAccount(account);
  setSettings({
    url: 'http://school/add',
    token: account && `token of ${account}`,
    loginUserId: 'child',
  } as AppSettings);
  // Comes last, as it sends at once with the account and settings just set. The `send()` that
  // follows in a test joins that run and asks for one more round.
  resume();
}

let pen = 0;
const write = (num: number, account: string, owner = 'child') =>
  keep([writingOf(num, 2, { mac: `pen ${pen}`, waiting: account, owner })]);

beforeEach(() => {
  pen++;
  // The clock stands still unless a test moves it, while work that goes through these three can
  // still end.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] });
});
afterEach(() => {
  signIn('');
  jest.useRealTimers();
});

test('one body a writer; a lost reply is tried again until the points are confirmed', async () => {
  const bodies = answers('lost', 'taken');
  await write(1, 'a');
  await write(5, 'a', 'other child');
  signIn('a');
  await send();
  expect(bodies.map(({ outcome }) => outcome)).toEqual(['lost']);
  // The first failure pauses for 500 * 2 ** 1 = 1000 ms, and at exactly that time the sender may
  // go on.
  jest.advanceTimersByTime(1000);
  await send();
  expect(bodies.slice(1).map(({ owner, numbers }) => [owner, numbers])).toEqual([
    ['child', [1, 2]],
    ['other child', [5, 6]],
  ]);
  expect(await waitingFor('a')).toEqual([]);
});

test('a refused stroke holds up no other, and is never given up', async () => {
  // Strokes 1 and 11 go together and are refused, which halves the next body to one stroke. Stroke
  // 21 is fresh and goes ahead. Later 1 is refused alone, 11 is taken, and an hour on 1 is taken
  // too.
  const bodies = answers('refused', 'taken', 'refused', 'taken');
  await write(1, 'b');
  await write(11, 'b');
  signIn('b');
  await send();
  await write(21, 'b');
  await send();
  expect(bodies.map(({ numbers }) => numbers[0])).toEqual([1, 21]);
  for (let hour = 0; hour < 3; hour++) {
    // Longer than any pause after a refusal, which ends at ten minutes.
    jest.advanceTimersByTime(3_600_000);
    await send();
  }
  expect(bodies.slice(2).map(({ numbers }) => numbers)).toEqual([
    [1, 2],
    [11, 12],
    [1, 2],
  ]);
  expect(await waitingFor('b')).toEqual([]);
});

test('points wait for the account that received them; a login that ended pauses until the next one', async () => {
  const bodies = answers('loggedOut', 'taken');
  await write(1, 'c');
  await write(5, 'd');
  signIn('c');
  await send();
  await send();
  expect(bodies).toHaveLength(1);
  signIn('d');
  await send();
  signIn('c');
  await send();
  expect(bodies.slice(1).map(({ token, numbers }) => [token, numbers])).toEqual([
    ['token of d', [5, 6]],
    ['token of c', [1, 2]],
  ]);
});
