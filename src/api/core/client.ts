import { forgetAccount } from '@/api/account/forgetAccount';
import { storageClosingKey, storageLostChoiceKey } from '@/config/storageKeys';
import type { LoginUser } from '@/domain/account/user';
import { toldScreen } from '@/domain/lessons/screen';
import { parse } from '@/domain/text/parse';
import { redact } from '@/domain/text/redact';
import { writeStream } from '@/platform/logs/logs';
import { request, type HttpReply, type HttpRequest } from '@/platform/net/http';
import { multipart, type FilePart } from '@/platform/net/multipart';
import { readRecord, storage } from '@/platform/storage/storage';
import { beginSession } from '@/store/loginChanges';
import { ownerNow } from '@/store/loginState';
import { isDev, logEnable, restRoot } from '@/store/serverType';
import { getAuthorization, inSession, keepToken, OutdatedAnswer } from '@/store/session';
import { isRefusal, type ReplyEnvelope } from './envelope';
import { handlerLogout } from './handlerError';
import { queryOwnMonitorScreenMsgs, queryStudentMonitorScreenMsgV2sPath } from './paths';

const defaultTimeout = 60000;
/** For what all else waits for, as a login or a change of the school: a request that hangs is better made anew. */
export const shortTimeout = 15000;
/** For jobs that keep the server busy: conversions, recognition, large uploads. */
export const longTimeout = 600000;
const longestLoggedBody = 100000;

export type Body = object | null | undefined;
export type FormPart = readonly [name: string, value: string | FilePart];

const startTimes = new Map<string, number>();

const addressOf = (path: string) => `${restRoot()}/${path.replace(/^\//, '')}`;

function logRequest(path: string, text: string) {
  if (!logEnable) return;
  const body = text.length > longestLoggedBody ? '已忽略' : redact(text);
  // For developers; on users' phones the log file is enough.
  if (isDev) console.log(`接口地址：${path}\n接口传参：${body}\n`);
  const now = new Date().toLocaleString();
  void writeStream({
    key: 'network_log',
    value: `\n======   接口日志   ======\n${now}\n开始请求接口：${path}\n接口传参：${body}\n`,
  });
  startTimes.set(path, Date.now());
}

function logReply(path: string, envelope: ReplyEnvelope) {
  if (!logEnable) return;
  const duration = Date.now() - (startTimes.get(path) ?? Date.now());
  startTimes.delete(path);
  const result = envelope.status === 0 ? '正常返回' : redact(JSON.stringify(envelope));
  void writeStream({
    key: 'network_log',
    value: `\n======   响应日志   ======\n${path}\n ${result} 接口响应时间:${duration}ms`,
  });
}

function handlerRequestError(path: string, text: string, failure: unknown) {
  const value = redact(
    `\n========    报错日志开始    ========\n\n接口地址：${path}\n\n接口参数：${text}\n\n` +
      `报错信息：${(failure as Error).message}\n\n========    报错日志结束    ========`,
  );
  console.log(value);
  if (logEnable) void writeStream({ key: 'network_error_log', value });
}

const screenPaths = [queryOwnMonitorScreenMsgs, queryStudentMonitorScreenMsgV2sPath];

/** Text that is no envelope (an error page, an empty body) rejects as it came. */
function envelopeOf(reply: HttpReply, path: string): ReplyEnvelope {
  try {
    return parse(reply.text, screenPaths.includes(path) ? toldScreen : undefined) as ReplyEnvelope;
  } catch {
    return reply.text as unknown as ReplyEnvelope;
  }
}

const isChoiceLost = () => storage.contains(storageLostChoiceKey);
let chooseAgain = () => Promise.resolve();

/** Gives what has server and app go on with the same school and child. */
export const onLostChoice = (choose: typeof chooseAgain) => void (chooseAgain = choose);

/**
 * Ends when the server has the school and child in use that the app shows. After a failed switch the two have to agree on
 * them first; without an answer to that nothing else is asked.
 */
export const choiceHolds = async () => (isChoiceLost() ? chooseAgain() : undefined);

interface Call {
  path: string;
  contentType?: string;
  body: string | FormData;
  timeout?: number;
  withCredentials?: boolean;
  signal?: AbortSignal;
  /** A login: its success begins a new session. */
  isLogin?: boolean;
  /** Tells the server of the school or child in use, or asks for it. */
  isAboutChoice?: boolean;
}

/** Once the choice holds, unless the request `isFree` of it; and nothing comes of it after the session. */
const send = (given: HttpRequest, isFree = false) =>
  inSession(async () => {
    if (!isFree && isChoiceLost()) {
      const asker = ownerNow();
      await choiceHolds();
      if (ownerNow() !== asker) throw new OutdatedAnswer();
    }
    return request(given);
  });

/** The first answer after an account was to be closed: the account is gone only if that ends the login. */
function learnOfClosing(user: LoginUser, isClosed: boolean) {
  storage.delete(storageClosingKey);
  if (isClosed) forgetAccount(user);
}

async function call(asked: Call): Promise<ReplyEnvelope> {
  const { path, contentType, body, timeout, withCredentials, signal, isLogin, isAboutChoice } = asked;
  const text = typeof body === 'string' ? body : '';
  logRequest(path, text);
  const closing = readRecord<LoginUser>(storageClosingKey);
  const headers: Record<string, string> = { Accept: 'application/json', crqTime: String(Date.now()) };
  if (contentType) headers['Content-Type'] = contentType;
  if (getAuthorization()) headers.Authorization = getAuthorization();
  let reply: HttpReply;
  try {
    const given = {
      address: addressOf(path),
      headers,
      body,
      timeout: timeout || defaultTimeout,
      withCredentials,
      signal,
    };
    reply = await send(given, isLogin || isAboutChoice);
  } catch (failure) {
    if (!(failure instanceof OutdatedAnswer)) handlerRequestError(path, text, failure);
    throw failure;
  }
  const envelope = envelopeOf(reply, path);
  logReply(path, envelope);
  const token = reply.header('authorization') ?? '';
  if (isLogin && envelope.status === 0) beginSession(token);
  else if (token) keepToken(token);
  const isOver = envelope.status !== 0 && handlerLogout(envelope);
  // An error page of something between the app and the school is no answer of the school's.
  if (closing && (envelope.status === 0 || isRefusal(envelope))) learnOfClosing(closing, isOver);
  if (envelope.status === 0) return envelope;
  throw isOver ? new OutdatedAnswer() : envelope;
}

const json = (path: string, body: Body, options?: Pick<Call, 'timeout' | 'signal' | 'isAboutChoice'>) =>
  call({ path, contentType: 'application/json', body: JSON.stringify(body ?? {}), ...options });

export async function postAPI<T>(path: string, body?: Body, timeout?: number, signal?: AbortSignal): Promise<T> {
  return (await json(path, body, { timeout, signal })).data as T;
}

/** For the school and child in use, which all else waits for. */
export const postChoiceAPI = async <T>(path: string, body: Body): Promise<T> =>
  (await json(path, body, { timeout: shortTimeout, isAboutChoice: true })).data as T;

/** For a page of a list: with the number of rows of the whole list. */
export async function postPageAPI<T>(path: string, body?: Body): Promise<{ data: T; total: number }> {
  const { data, total = 0 } = await json(path, body);
  return { data: data as T, total };
}

export async function postFormAPI<T>(path: string, parts: readonly FormPart[], timeout?: number): Promise<T> {
  // Without a content type of ours: the platform names the boundary of the form's parts in it.
  const envelope = await call({ path, body: await inSession(() => multipart(parts)), timeout, withCredentials: true });
  return envelope.data as T;
}

export async function loginAPI<T>(path: string, form: string): Promise<T> {
  const contentType = 'application/x-www-form-urlencoded';
  return (await call({ path, contentType, body: form, timeout: shortTimeout, isLogin: true })).data as T;
}

/** For large files: with progress, without time-out, logs, token renewal and logout check. */
export async function postFormAPITest<T>(
  path: string,
  parts: readonly FormPart[],
  onProgress?: (sent: number, total: number) => void,
): Promise<T> {
  const body = await inSession(() => multipart(parts));
  const headers = { Accept: 'application/json', Authorization: getAuthorization() };
  const reply = await send({ address: restRoot() + path, headers, body, onProgress });
  const envelope = envelopeOf(reply, path);
  if (envelope.status !== 0) throw envelope;
  return envelope.data as T;
}
