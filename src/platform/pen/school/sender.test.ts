/*
 * Runs `send` against a mocked school and checks which strokes go out, in what order and under
 * which token. `answers` and `lateRefusal` script the replies and record the requests, `write`
 * stores two points, and `signIn` sets the account they are sent for. Module state outlives a
 * single test, so the tests use different account names and a new pen each time.
 */
import { waitFor } from '@testing-library/react-native';
import { countPoints, strokeFormOf } from '@/domain/pens/stroke';
import { decodeForm } from '@/domain/text/formCodec';
import { request, TransportFailure, type HttpRequest } from '@/platform/net/http';
import { network } from '@/platform/net/network';
import { setAccount, setSettings, type AppSettings } from '@/platform/pen/login';
import { keep } from '@/platform/pen/store/keeping';
import { pointDisk } from '@/platform/pen/store/pointDisk';
import { countWaiting, waitingFor, writingOn } from '@/platform/pen/store/pointStore';
import { writingOf } from '@/platform/pen/store/testWriting';
import { send } from './sender';

// Only `request` is replaced; `TransportFailure` stays the real class, so a scripted loss looks
// like a real one to the sender.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual<object>('@/platform/net/http'), request: jest.fn() }));
jest.mock('@/platform/logs/logs', () => ({ writeStream: jest.fn() }));
const server = jest.mocked(request);

/** What a body got, in order; the last stands for all that follow. */
function answers(...outcomes: ('taken' | 'lost' | 'refused' | 'loggedOut')[]) {
  const bodies: { owner: string; token: string; numbers: number[]; outcome: string }[] = [];
  server.mockImplementation(async ({ body, headers }: HttpRequest) => {
    const outcome = outcomes[Math.min(bodies.length, outcomes.length - 1)]!;
    const { userOrStudentId, studentStrokes } = strokeFormOf(decodeForm(String(body)));
    // Lists every point of a run: `num` 5 with two points gives 5 and 6.
    const numbers = studentStrokes.flatMap((run) => Array.from({ length: countPoints(run) }, (_, i) => run.num + i));
    // Noted before the outcome takes effect, so lost bodies count as well.
    bodies.push({ owner: userOrStudentId, token: headers!.Authorization!, numbers, outcome });
    if (outcome === 'lost') throw new TransportFailure(false);
    // A refusal also comes with HTTP status 200; it is the `status` inside the JSON that tells the
    // two apart.
    const status = outcome === 'taken' ? 0 : 1;
    const errCode = outcome === 'loggedOut' ? 241001 : 200400;
    return { status: 200, text: JSON.stringify({ status, errCode }), header: () => null };
  });
  return bodies;
}

/**
 * With '' the token is empty too, which amounts to signing out.
 */
function signIn(account: string) {
  setAccount(account);
  setSettings({
    url: 'http://school/add',
    token: account && `token of ${account}`,
    loginUserId: 'child',
  } as AppSettings);
}

let pen = 0;
/**
 * Stores points `num` and `num + 1`. The pen's name changes with each test, so equal numbers in
 * two tests are different points.
 */
const write = (num: number, account: string, owner = 'child') =>
  keep([writingOf(num, 2, { mac: `pen ${pen}`, waiting: account, owner })]);

beforeEach(() => {
  pen++;
  // These stay real, so that work queued through them goes on while the clock stands still.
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
  // The other child's body wasn't tried either: a lost reply pauses the whole login, not one
  // writer.
  expect(bodies.map(({ outcome }) => outcome)).toEqual(['lost']);
  jest.advanceTimersByTime(1000);
  await send();
  expect(bodies.slice(1).map(({ owner, numbers }) => [owner, numbers])).toEqual([
    ['child', [1, 2]],
    ['other child', [5, 6]],
  ]);
  expect(await waitingFor('a')).toEqual([]);
});

test.each(['lost', 'refused'] as const)('a clock that is set back holds up no writing that was %s', async (outcome) => {
  const bodies = answers(outcome, 'taken');
  const account = `clock ${outcome}`;
  await write(1, account);
  signIn(account);
  await send();
  // The pause now began an hour in the future. Measured by plain subtraction it would last that
  // hour and more, yet one second has to be enough.
  jest.setSystemTime(Date.now() - 3_600_000);
  jest.advanceTimersByTime(1000);
  await send();
  expect(bodies.map((body) => body.outcome)).toEqual([outcome, 'taken']);
});

test('a refused stroke holds up no other, and is never given up', async () => {
  const bodies = answers('refused', 'taken', 'refused', 'taken');
  await write(1, 'b');
  await write(11, 'b');
  signIn('b');
  await send();
  await write(21, 'b');
  await send();
  // The first body held strokes 1 and 11 together. While both wait after the refusal, 21 goes out
  // alone.
  expect(bodies.map(({ numbers }) => numbers[0])).toEqual([1, 21]);
  for (let hour = 0; hour < 3; hour++) {
    // An hour is longer than the ten minutes that a refused stroke waits at most, so each round
    // may try again.
    jest.advanceTimersByTime(3_600_000);
    await send();
  }
  // After a refused body of two records the next takes at most ceil(2 / 2) = 1. So 1 is refused
  // alone, 11 gets through, and 1 is taken on a later try.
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
  // Makes no request, as the school has said that this token has ended.
  await send();
  expect(bodies).toHaveLength(1);
  signIn('d');
  await send();
  // The token is the same as before, so it is the new sign-in that ends the pause.
  signIn('c');
  await send();
  expect(bodies.slice(1).map(({ token, numbers }) => [token, numbers])).toEqual([
    ['token of d', [5, 6]],
    ['token of c', [1, 2]],
  ]);
});

/** The first request is answered only when the result is called; gives the tokens of all requests. */
function lateRefusal() {
  const tokens: string[] = [];
  let refuse!: () => void;
  const asked = new Promise<void>((resolve) =>
    server.mockImplementation(async ({ headers }) => {
      // `push` gives the new length, which is 1 for the first request only.
      const isFirst = tokens.push(headers!.Authorization!) === 1;
      resolve();
      if (isFirst) await new Promise<void>((answer) => (refuse = answer));
      const reply = isFirst ? { status: 1, errCode: 241001 } : { status: 0 };
      return { status: 200, text: JSON.stringify(reply), header: () => null };
    }),
  );
  // `refuse` is set only once the first request is under way, so it is looked up when called;
  // await `asked` before that.
  return { tokens, asked, refuse: () => refuse() };
}

test.each([
  ['another login', 'e', 'f'],
  ['a renewed token', 'g', 'g'],
])('the late refusal of an old token does not stop %s', async (_, before, after) => {
  const { tokens, asked, refuse } = lateRefusal();
  await write(1, before);
  signIn(before);
  const sending = send();
  await asked;
  // The login changes while the first request is still open, so its refusal arrives under the new
  // one.
  setAccount(after);
  setSettings({ url: 'http://school/add', token: 'new', loginUserId: 'child' } as AppSettings);
  refuse();
  await sending;
  await write(11, after);
  await send();
  // The second request shows that the refusal was held against the old token alone.
  expect(tokens).toEqual([`token of ${before}`, 'new']);
  expect(await waitingFor(after)).toEqual([]);
});

test('writing that reaches the school after its account has left stays on this device no longer', async () => {
  let take!: () => void;
  const asked = new Promise<void>((resolve) =>
    server.mockImplementation(async () => {
      resolve();
      await new Promise<void>((answer) => (take = answer));
      return { status: 200, text: '{"status":0}', header: () => null };
    }),
  );
  // This owner appears in no other test, as the final check reads a page by owner and not by
  // account.
  await write(1, 'i', 'former child');
  signIn('i');
  const sending = send();
  await asked;
  // Signs out before the reply, when the points can't have been confirmed yet; they have to go
  // once it arrives.
  signIn('');
  take();
  await sending;
  expect(await writingOn({ owner: 'former child', pi: 1203, pt: 5 })).toEqual([]);
});

test('what a full device can’t note yet goes out once, and holds up nothing', async () => {
  const bodies = answers('taken');
  signIn('j');
  for (const num of [1, 11]) {
    await write(num, 'j');
    // Starts after `write`, so the strokes are stored first. Taking the lease fails as well, which
    // counts as having the right to send.
    const full = jest.spyOn(pointDisk, 'change').mockRejectedValue(new Error('full'));
    await send();
    full.mockRestore();
  }
  // The second round doesn't repeat 1 and 2, although the store couldn't note that they were
  // taken.
  expect(bodies.map(({ numbers }) => numbers)).toEqual([
    [1, 2],
    [11, 12],
  ]);
  jest.advanceTimersByTime(2000);
  // Once the device has room, the note is made up for, and the pen's count falls to 0.
  await waitFor(async () => expect(await countWaiting('j')).toEqual({ [`pen ${pen}`]: 0 }));
});

test('the pause after failures ends when the network is back', async () => {
  const bodies = answers('lost', 'taken');
  await write(1, 'h');
  signIn('h');
  await send();
  await send();
  expect(bodies).toHaveLength(1);
  // The clock isn't moved here, so only the network's change can have ended the pause.
  network.set({ ...network.get(), reachable: true });
  await send();
  expect(await waitingFor('h')).toEqual([]);
});
