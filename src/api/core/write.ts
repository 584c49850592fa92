import { hashKey } from '@tanstack/react-query';
import { useState } from 'react';
import { ownEntry } from '@/domain/ownEntry';
import { currentOrigin, type Origin } from '@/nav/origin';
import { loadingSeconds, Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { readChanged, type ReadName } from '@/store/queryClient';
import { followTime, isSameAnswer } from '@/store/repeats';
import { OutdatedAnswer, sendForChoice, sessionNumber } from '@/store/session';
import { postAPI } from './client';
import { codeOf, type ReplyEnvelope } from './envelope';
import { handlerError, networkText } from './handlerError';

/** A read of the cache by its name, or one of the login's records. */
export type Reread = ReadName | (() => unknown);

/**
 * One write of the server as data. Toasts, refreshes and `then` belong to the row and run whether or not the screen that
 * asked is still there; `closes`, `moves` and `opens` touch only the write's own route. Nothing follows once its login has
 * ended.
 */
export interface WriteRow<Body, Reply> {
  path: string;
  /** Text of the loading toast; none: the write is silent. */
  loading?: string;
  success?: string | ((reply: Reply, body: Body) => string | undefined);
  /** What is posted, when that differs from what the caller gives. */
  body?: (given: Body) => object;
  /** Takes the place of the plain post: an upload, a local step first. */
  post?: (given: Body) => Promise<Reply>;
  timeout?: number;
  /** Its post begins the login in which it goes on. */
  signsIn?: boolean;
  /** The app starts it, not the user: every start is sent, and a failure that has no text is only logged. */
  isBackground?: boolean;
  /**
   * What it writes is read again. After a failure too: only the reply may have been lost, and a refusal may be that of a
   * lost request which the system has sent again by itself.
   */
  refresh?: Reread[] | ((body: Body) => Reread[]);
  /** Milliseconds that the school takes to process it, where that is long: after them it is read again in any case. */
  processing?: number;
  /** Success removes the write's route, if that is still there. Until then its form takes no changes. */
  closes?: boolean;
  /** Only opens something: gives way to whatever the user has opened or asked for since. */
  opens?: (reply: Reply, body: Body) => void;
  /**
   * Leaves a form that has been saved, or it would be sent twice: runs if the write's route is on top at the reply, with
   * the sheet that sent it, and the sheets that were opened over it since are closed. Until then the form takes no changes.
   */
  moves?: (reply: Reply, body: Body) => void;
  /**
   * What follows and is no move. A write that it starts takes `{ from }`, to have the same route. While the row's has yet to
   * end, a press with the same values asks for nothing.
   */
  then?: (reply: Reply, body: Body, from: Origin) => unknown;
  /** Refusals by the server's code that are more than an error toast. */
  refused?: Record<string, (refusal: ReplyEnvelope, body: Body, from: Origin) => unknown>;
  /** After any failure, which the user has been told of. */
  failed?: (body: Body) => void;
  /** A text in place of the failure's own reason, and for how long the toast stands. */
  error?: { text?: string; seconds?: number };
}

/** What one caller adds to the row, in the row's words. */
export interface WriteOptions<Body, Reply> extends Pick<
  WriteRow<Body, Reply>,
  'closes' | 'opens' | 'moves' | 'then' | 'failed'
> {
  /** The write's route, when it follows from something earlier; absent: the route on top now. */
  from?: Origin;
}

export interface Write<Body, Reply> {
  /** For a screen: starts the write and tells whether it is under way. */
  (): {
    mutate: (body: Body, options?: WriteOptions<Body, Reply>) => void;
    mutateAsync: (body: Body, options?: WriteOptions<Body, Reply>) => Promise<Reply>;
    isPending: boolean;
  };
  /** For code outside a screen. Rejects after the user has been told. */
  send(body: Body, options?: WriteOptions<Body, Reply>): Promise<Reply>;
  /** As `send`, when nothing waits for the end. */
  start(body: Body, options?: WriteOptions<Body, Reply>): void;
}

/** A start of a write, with what is to follow. */
type Press<Body, Reply> = WriteOptions<Body, Reply> & { body: Body; from: Origin };

interface Request<Body, Reply> {
  values: string;
  session: number;
  at: number;
  /** The latest of those that wait for it: what follows is for that one. */
  press: Press<Body, Reply>;
  ended?: Promise<Reply>;
  /** It was left, and has been made anew: how it fails is of no interest any more. */
  isReplaced?: boolean;
}

/** Failures that the user knows of: a write that is made of others passes theirs on. */
const told = new WeakSet<object>();

const ignore = () => undefined;

export function write<Body = void, Reply = unknown>(row: WriteRow<Body, Reply>): Write<Body, Reply> {
  let latest: Request<Body, Reply> | undefined;

  function refresh(body: Body) {
    const rereads = (typeof row.refresh === 'function' ? row.refresh(body) : row.refresh) ?? [];
    const names = rereads.filter((reread) => typeof reread !== 'function');
    readChanged(names, row.processing);
    const records = rereads.filter((reread) => typeof reread === 'function');
    if (records.length === 0) return;
    const readRecords = () => records.forEach((read) => read());
    const before = getLoginStatus();
    readRecords();
    setTimeout(() => isSameAnswer(before, getLoginStatus()) && readRecords(), followTime);
  }

  /** Answers whether the user knows of the failure now. */
  function tell(failure: unknown, { body, from }: Press<Body, Reply>): boolean {
    const refused = ownEntry(row.refused, codeOf(failure));
    const { text, seconds } = row.error ?? {};
    if (refused) refused(failure as ReplyEnvelope, body, from);
    else if (text) Toast.error(text, seconds);
    else if (!handlerError(failure, seconds)) {
      if (row.isBackground) return false;
      Toast.error(networkText, seconds);
    }
    return true;
  }

  function fail(failure: unknown, press: Press<Body, Reply>) {
    if (!told.has(failure as object) && tell(failure, press)) told.add(Object(failure) as object);
    refresh(press.body);
    for (const { failed } of [row, press]) failed?.(press.body);
  }

  async function succeed(reply: Reply, press: Press<Body, Reply>) {
    const { body, from } = press;
    const success = typeof row.success === 'function' ? row.success(reply, body) : row.success;
    if (success) Toast.success(success);
    refresh(body);

    const mayOpen = from.isAwaited();
    const mayMove = from.isOnTop() && from.isOpen();
    if (mayMove && (row.moves || press.moves)) from.uncover();
    const followed = row.then?.(reply, body, from);
    if (press.closes ?? row.closes) from.close();
    for (const { moves, opens } of [row, press]) {
      if (mayMove) moves?.(reply, body);
      if (mayOpen) opens?.(reply, body);
    }
    await followed;
  }

  async function post(body: Body) {
    if (row.post) return row.post(body);
    const send = () => postAPI<Reply>(row.path, row.body ? row.body(body) : (body as object | undefined), row.timeout);
    // A job that keeps the server busy has long arrived, and the user's switch waits for nothing that the app asks by itself.
    return row.timeout || row.isBackground ? send() : sendForChoice(send);
  }

  async function run(request: Request<Body, Reply>): Promise<Reply> {
    const end = () => {
      if (latest === request) latest = undefined;
    };
    const endLoading = row.loading ? Toast.loading(row.loading) : undefined;
    const reply = await post(request.press.body)
      .finally(() => endLoading?.())
      .catch((failure: unknown) => {
        end();
        if (!(failure instanceof OutdatedAnswer || request.isReplaced)) fail(failure, request.press);
        throw failure;
      });
    const { press } = request;
    await succeed(reply, press).finally(end);
    // Only now, as it may start the same once more.
    press.then?.(reply, press.body, press.from);
    return reply;
  }

  /** A slow answer is waited for, or things would be made twice. A closed login has ended: what it made is worth nothing. */
  const isGivenUp = ({ press, at }: Request<Body, Reply>) =>
    !press.from.isOpen() && (row.signsIn || Date.now() - at >= loadingSeconds * 1000);

  /** Takes over the request that is under way for the same values, or makes one. */
  function ask(press: Press<Body, Reply>): Promise<Reply> {
    const values = hashKey([press.body]);
    const session = sessionNumber();
    // What the app asks by itself follows a change, which a request that is under way may have missed.
    if (latest?.values === values && !row.isBackground) {
      if (latest.session === session && !isGivenUp(latest)) {
        latest.press = press;
        return latest.ended!;
      }
      latest.isReplaced = true;
    }
    latest = { values, session, at: Date.now(), press };
    return (latest.ended = run(latest));
  }

  function send(body: Body, options: WriteOptions<Body, Reply> = {}): Promise<Reply> {
    const press = { ...options, body, from: options.from ?? currentOrigin() };
    const moves = row.moves || press.moves;
    if (row.opens || press.opens || moves) press.from.claim();
    const ended = ask(press);
    const isSentFromForm = moves || row.signsIn || (press.closes ?? row.closes);
    if (isSentFromForm) press.from.holdDuring(ended);
    return ended;
  }
  const start = (body: Body, options?: WriteOptions<Body, Reply>) => void send(body, options).catch(ignore);

  function useWrite() {
    const [underWay, setUnderWay] = useState(0);
    async function mutateAsync(body: Body, options?: WriteOptions<Body, Reply>) {
      setUnderWay((count) => count + 1);
      try {
        return await send(body, options);
      } finally {
        setUnderWay((count) => count - 1);
      }
    }
    const mutate = (body: Body, options?: WriteOptions<Body, Reply>) => void mutateAsync(body, options).catch(ignore);
    return { mutate, mutateAsync, isPending: underWay > 0 };
  }

  return Object.assign(useWrite, { send, start });
}
