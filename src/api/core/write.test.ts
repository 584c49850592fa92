/*
 * Checks what follows a write, and what must not, when replies come late, fail or belong to a
 * login that has ended. `request` is a mock whose promises stay open: each call adds a function to
 * `answers`, and a test ends the request by calling the one at its index. So it can answer the
 * second request before the first, or change the login in between. The length of `answers` is the
 * number of requests sent.
 */
import type { LoginUser, StudentRecord } from '@/domain/account/user';
import { anywhere } from '@/nav/origin';
import { files } from '@/platform/files/files';
import { request, TransportFailure } from '@/platform/net/http';
import { requestLog } from '@/platform/net/requestLog';
import { openStorage } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { beginSession, keepStudent, keepUser, logout, setLoggedIn } from '@/store/loginChanges';
import { OutdatedAnswer } from '@/store/session';
import { changeMobile } from '@/store/slices/login';
import { changeIndex } from '@/store/slices/report';
import { initData } from '@/store/slices/stuWrong';
import { dispatch, store } from '@/store/store';
import { postFormAPITest } from './client';
import { fetchPostQuery } from './usePostQuery';
import { write } from './write';

jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

/** Ends the requests that are under way, in their order: with an envelope, another text, or a failure. */
let answers: ((reply: object | string) => void)[];
/**
 * Waits for a timer, so that the promise callbacks that are already due, and those they lead to,
 * run first.
 */
const turn = () => new Promise((resolve) => setTimeout(resolve));
const done = { status: 0, data: 'reply' };
/** What the server sends along with its replies. */
let renewedToken: string | null = null;

beforeAll(openStorage);
beforeEach(() => {
  answers = [];
  renewedToken = null;
  jest.mocked(request).mockImplementation(
    () =>
      new Promise((resolve, reject) =>
        answers.push((reply) => {
          // A string goes out as it stands, which is how a test sends a page that is no JSON; an
          // object becomes the JSON of an envelope.
          const text = typeof reply === 'string' ? reply : JSON.stringify(reply);
          if (reply instanceof Error) reject(reply);
          else resolve({ status: 200, text, header: () => renewedToken });
        }),
      ),
  );
});
afterEach(() => jest.restoreAllMocks());

describe('an ended login', () => {
  test.each([
    ['success', done],
    ['refusal', { status: 1, errCode: 241001, errMsg: '登录已失效' }],
    ['lost connection', new TransportFailure(false)],
  ])('has no say by a late %s', async (_, reply) => {
    const follows = jest.fn();
    const row = { path: '/add', loading: '正在处理', success: '成功' };
    const add = write({ ...row, then: follows, moves: follows, opens: follows, failed: follows });
    const sent = add.send(undefined, { then: follows, failed: follows });
    // Spied on only after the send, so the calls counted are those from the logout on.
    const hidden = jest.spyOn(Toast, 'hide');
    const shown = [jest.spyOn(Toast, 'success'), jest.spyOn(Toast, 'error')];
    logout();
    expect(hidden).toHaveBeenCalledTimes(1);
    beginSession('next');
    answers[0]!(reply);
    await expect(sent).rejects.toBeInstanceOf(OutdatedAnswer);
    // The single hide is that of the logout. The late reply adds no second one, which could take
    // away a toast of the next login, and it runs neither the row's callbacks nor the caller's.
    expect([hidden, ...shown, follows].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0, 0]);
  });

  test.each([
    ['in the words of the server', '登录已失效', [['登录已失效']]],
    ['without a word, which is no lost connection', undefined, []],
  ])('is told once, %s', async (_, errMsg, told) => {
    keepUser({ id: 'teacher' } as LoginUser);
    setLoggedIn();
    const error = jest.spyOn(Toast, 'error');
    const sent = write({ path: '/add' }).send();
    answers[0]!({ status: 1, errCode: 241001, errMsg });
    await expect(sent).rejects.toBeInstanceOf(OutdatedAnswer);
    // Without a text nothing is shown at all: an `OutdatedAnswer` skips `fail`, and with it the
    // network text that other failures without a reason fall back on.
    expect(error.mock.calls).toEqual(told);
  });

  test("sends no file under the next user's token, and takes no reply to one", async () => {
    jest.spyOn(files, 'readBytes').mockResolvedValue(new Uint8Array(4));
    const upload = () => postFormAPITest('/video', [['file', { uri: '/a', name: 'a', type: 'video/mp4' }]]);
    const underWay = upload();
    // By now the first upload has read its bytes and sent its request. The second is still reading
    // when the logout comes, so it must end without a request of its own.
    await turn();
    const stillPacked = upload();
    logout();
    await expect(stillPacked).rejects.toBeInstanceOf(OutdatedAnswer);
    expect(answers).toHaveLength(1);
    answers[0]!(done);
    await expect(underWay).rejects.toBeInstanceOf(OutdatedAnswer);
  });

  test("leaves neither its requests nor its slices behind; a child's slice goes with the child", () => {
    const first = store.getState();
    const change = () => {
      dispatch(changeIndex(2));
      dispatch(initData());
    };
    // For a parent, a change of child resets `stu_wrong` but keeps `report`. The logout below has
    // to bring back the whole state, so both slices are changed once more before it.
    keepUser({ id: 'parent' } as LoginUser);
    change();
    keepStudent('parent', { id: 'other child' } as StudentRecord);
    expect(store.getState()).toMatchObject({ report: { index: 2 } });
    expect(store.getState().stu_wrong).toEqual(first.stu_wrong);

    change();
    dispatch(changeMobile('13800000001'));
    requestLog.start('POST', '/students', {}, '');
    logout();
    expect(store.getState()).toEqual(first);
    expect(requestLog.all()).toEqual([]);
  });
});

test('every request carries the latest token that the server gave, and none after a logout', async () => {
  const ask = write({ path: '/ask', isBackground: true });
  const tokenOfNext = () => {
    ask.start();
    // Can be read right after the start, because the post reaches `request` before `start`
    // returns.
    return jest.mocked(request).mock.lastCall![0].headers!.Authorization;
  };
  beginSession('first');
  expect(tokenOfNext()).toBe('first');
  // Set before the reply is given, as the header is read from this variable when the reply is
  // handled.
  renewedToken = 'second';
  answers[0]!(done);
  await turn();
  expect(tokenOfNext()).toBe('second');
  logout();
  expect(tokenOfNext()).toBeUndefined();
});

describe('a second start', () => {
  test('with the same values takes over the first, and all that follows is for it', async () => {
    const follows = jest.fn();
    const sms = write<{ mobile: string; press: () => number }>({
      path: '/sms',
      then: (_, { press }) => follows('row', press()),
    });
    // The bodies differ only in a function, which `hashKey` leaves out, so both have the same
    // values. The second press replaces the first in the open request: one request is sent, both
    // promises get its reply, and the callbacks see 2 alone.
    const both = [1, 2].map((press) =>
      sms.send(
        { mobile: '1', press: () => press },
        { moves: () => follows('moves', press), then: () => follows('then', press) },
      ),
    );
    expect(answers).toHaveLength(1);
    answers[0]!(done);
    expect(await Promise.all(both)).toEqual(['reply', 'reply']);
    expect(follows.mock.calls).toEqual([
      ['row', 2],
      ['moves', 2],
      ['then', 2],
    ]);
  });

  test('from what follows the first is sent, and not waited for by itself', async () => {
    const toggle = write<{ state: string }>({ path: '/toggle' });
    const next = jest.fn();
    // The caller's `then` runs after the request has been cleared from `latest`, so the same
    // values are sent anew. Were it still there, the second send would join the request that it
    // follows from.
    const first = toggle.send({ state: 'on' }, { then: () => toggle.send({ state: 'on' }).then(next) });
    answers[0]!(done);
    await first;
    expect(answers).toHaveLength(2);
    answers[1]!(done);
    await turn();
    expect(next).toHaveBeenCalledWith('reply');
  });

  test('is sent where the first was left and is late; nobody is told how that fails', async () => {
    // A request is given up only if its route is closed and it is late. The second start finds it
    // closed but early, the third open but late, so both join the first. Only the send after that
    // meets both conditions and makes a second request.
    let isOpen = true;
    const sheet = { ...anywhere, isOpen: () => isOpen };
    const error = jest.spyOn(Toast, 'error');
    const lay = write<{ work: string }>({ path: '/lay' });
    const start = () => lay.start({ work: '1' }, { from: sheet });
    start();
    isOpen = false;
    start();
    isOpen = true;
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 45_000);
    start();
    expect(answers).toHaveLength(1);
    isOpen = false;
    const again = lay.send({ work: '1' });
    expect(answers).toHaveLength(2);
    answers[1]!(done);
    expect(await again).toBe('reply');
    // The first request has been replaced, so its failure skips `fail` and no toast appears.
    answers[0]!(new TransportFailure(true));
    await turn();
    expect(error).not.toHaveBeenCalled();
  });

  // Only the latest request is compared: in on, off, on, the last differs from off and is sent,
  // though the first may still be open. The other two rows repeat the same values, and are sent
  // because of the background flag or the new session.
  test.each([
    ['after other values', {}, ['on', 'off', 'on'], 3],
    ['that the app makes by itself', { isBackground: true }, ['on', 'on'], 2],
    ['in another login', {}, ['on', logout, 'on'], 2],
  ])('is sent %s', (_, row, steps, sent) => {
    const toggle = write<{ state: string }>({ path: '/toggle', ...row });
    for (const step of steps) {
      if (typeof step === 'string') toggle.start({ state: step });
      else step();
    }
    expect(answers).toHaveLength(sent);
  });
});

test.each([
  ['an error page', '<h1>502</h1>', false, ['请检查网络后重试']],
  ['a refusal without a text', { status: 1 }, false, ['请检查网络后重试']],
  ['a refusal with one', { status: 1, errMsg: '重名' }, false, ['重名']],
  ['an error page, unasked by the user', '<h1>502</h1>', true, []],
])('what the user is told of %s', async (_, reply, isBackground, texts) => {
  const error = jest.spyOn(Toast, 'error');
  const failed = jest.fn();
  write<void>({ path: '/save', isBackground, failed }).start();
  answers[0]!(reply);
  await turn();
  // Only the texts are compared, as the toast may also be given a duration. The background row
  // shows none, yet its `failed` still runs.
  expect(error.mock.calls.map(([text]) => text)).toEqual(texts);
  expect(failed).toHaveBeenCalledTimes(1);
});

test.each([
  ['a lost reply', new TransportFailure(false)],
  ['a refusal, which may be that of a request sent twice', { status: 1, errMsg: '重名' }],
  ['a success', done],
])('what it writes is read again after %s', async (_, reply) => {
  const reread = jest.fn();
  write({ path: '/add', refresh: [reread] }).start();
  answers[0]!(reply);
  await turn();
  // Counts the read made at once. `write` may repeat it after `followTime`, which a single turn
  // doesn't reach.
  expect(reread).toHaveBeenCalledTimes(1);
});

test('the reads that follow a refusal leave its reason on show', async () => {
  const loading = jest.spyOn(Toast, 'loading');
  const readList = () => void fetchPostQuery({ path: '/list', params: {}, staleTime: 0 }).catch(() => undefined);
  write({ path: '/add', refresh: [readList] }).start();
  answers[0]!({ status: 1, errMsg: '重名' });
  await turn();
  expect(answers).toHaveLength(2);
  expect(loading).not.toHaveBeenCalled();
  // Ends the first read, or the one below would join it in the cache instead of starting anew with
  // a loading toast.
  answers[1]!(done);
  await turn();

  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2000);
  readList();
  await turn();
  expect(loading).toHaveBeenCalledTimes(1);
});

test("the end of one request leaves another's failure on show", async () => {
  const slow = write({ path: '/slow', loading: '正在处理' }).send();
  const refused = write({ path: '/refused' }).send();
  const hidden = jest.spyOn(Toast, 'hide');
  // The refusal comes while the slow write is still loading. When that one ends, its clean-up must
  // leave the toast alone, as it now shows the other's reason.
  answers[1]!({ status: 1, errMsg: '不能这样做' });
  await expect(refused).rejects.toBeDefined();
  answers[0]!(done);
  await slow;
  expect(hidden).not.toHaveBeenCalled();
});
