import { hashKey } from '@tanstack/react-query';
import { useId, useState } from 'react';
import { ownEntry } from '@/domain/ownEntry';
import { currentOrigin, type Origin } from '@/nav/origin';
import { loadingSeconds, Toast } from '@/popup/Toast';
import { invalidate, type ReadName } from '@/store/queryClient';
import { OutdatedAnswer, sendForChoice, sessionNumber } from '@/store/session';
import { postAPI } from './client';
import { codeOf, type ReplyEnvelope } from './envelope';
import { handlerError, networkText } from './handlerError';

/** A read of the cache by its name, or one of its own. */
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
  /**
   * Every start is sent. Otherwise one with the same values as the latest joins that while it is under way, unless the
   * screen or sheet that has sent it was left since, and its answer is so late that it may never come.
   */
  repeats?: boolean;
  /** Its post begins the login in which it goes on. */
  signsIn?: boolean;
  /** The app starts it, not the user: a failure that has no text is only logged. */
  isBackground?: boolean;
  /**
   * What it writes is read again. After a failure too: only the reply may have been lost, and a refusal may be that of a
   * lost request which the system has sent again by itself.
   */
  refresh?: Reread[] | ((body: Body) => Reread[]);
  /** Success removes the write's route, if that is still there. Until then its form takes no changes. */
  closes?: boolean;
  /** Only opens something: gives way to whatever the user has opened or asked for since. */
  opens?: (reply: Reply, body: Body) => void;
  /**
   * Leaves a form that has been saved, or it would be sent twice: runs if the write's route is on top at the reply, with
   * the sheet that sent it, and the sheets that were opened over it since are closed. Until then the form takes no changes.
   */
  moves?: (reply: Reply, body: Body) => void;
  /** What follows and is no move. A write that it starts takes `{ from }`, to have the same route. */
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

type Start<Body, Reply> = WriteOptions<Body, Reply> & { from: Origin };
/** Those who wait for one request. A caller's second start takes the place of its first. */
type Starts<Body, Reply> = Map<string | undefined, Start<Body, Reply>>;

/** Failures that the user knows of: a write that is made of others passes theirs on. */
const told = new WeakSet<object>();

/** Starts that were left and made anew: how the first request fails is no longer of interest. */
const replaced = new WeakSet<object>();

const ignore = () => undefined;

/** Of several routes that wait, the one that the user looks at. */
function leadOf<Body, Reply>(starts: Starts<Body, Reply>): Start<Body, Reply> {
  const all = [...starts.values()];
  return all.findLast(({ from }) => from.isOnTop()) ?? all.at(-1)!;
}

export function write<Body = void, Reply = unknown>(row: WriteRow<Body, Reply>): Write<Body, Reply> {
  let latest:
    { values: string; session: number; at: number; starts: Starts<Body, Reply>; ended: Promise<Reply> } | undefined;

  function refresh(body: Body) {
    const rereads = (typeof row.refresh === 'function' ? row.refresh(body) : row.refresh) ?? [];
    invalidate(...rereads.filter((reread) => typeof reread !== 'function'));
    for (const reread of rereads) if (typeof reread === 'function') reread();
  }

  /** Answers whether the user knows of the failure now. */
  function tell(failure: unknown, body: Body, from: Origin): boolean {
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

  function fail(failure: unknown, body: Body, starts: Starts<Body, Reply>) {
    if (!told.has(failure as object) && tell(failure, body, leadOf(starts).from)) told.add(Object(failure) as object);
    refresh(body);
    row.failed?.(body);
  }

  async function succeed(reply: Reply, body: Body, starts: Starts<Body, Reply>) {
    const success = typeof row.success === 'function' ? row.success(reply, body) : row.success;
    if (success) Toast.success(success);
    refresh(body);

    const lead = leadOf(starts);
    const mayOpen = lead.from.isAwaited();
    const mayMove = lead.from.isOnTop() && lead.from.isOpen();
    if (mayMove && (row.moves || lead.moves)) lead.from.uncover();
    const followed = row.then?.(reply, body, lead.from);
    for (const { from, closes = row.closes } of starts.values()) if (closes) from.close();
    if (mayMove) {
      row.moves?.(reply, body);
      lead.moves?.(reply, body);
    }
    if (mayOpen) {
      row.opens?.(reply, body);
      lead.opens?.(reply, body);
    }
    await followed;
  }

  async function post(body: Body) {
    if (row.post) return row.post(body);
    const send = () => postAPI<Reply>(row.path, row.body ? row.body(body) : (body as object | undefined), row.timeout);
    // A job that keeps the server busy has long arrived, and the user's switch waits for nothing that the app asks by itself.
    return row.timeout || row.isBackground ? send() : sendForChoice(send);
  }

  async function run(body: Body, starts: Starts<Body, Reply>): Promise<Reply> {
    const end = () => {
      if (latest?.starts === starts) latest = undefined;
    };
    const endLoading = row.loading ? Toast.loading(row.loading) : undefined;
    let reply: Reply;
    try {
      reply = await post(body)
        .finally(() => endLoading?.())
        .catch((failure: unknown) => {
          end();
          if (!(failure instanceof OutdatedAnswer) && !replaced.has(starts)) fail(failure, body, starts);
          throw failure;
        });
      await succeed(reply, body, starts);
    } catch (failure) {
      end();
      if (!(failure instanceof OutdatedAnswer)) starts.forEach(({ failed }) => failed?.(body));
      throw failure;
    }
    end();
    starts.forEach(({ then, from }) => then?.(reply, body, from));
    return reply;
  }

  /** A slow answer is waited for, or things would be made twice. A closed login has ended: what it made is worth nothing. */
  const isGivenUp = ({ starts, at }: { starts: Starts<Body, Reply>; at: number }) =>
    !row.isBackground &&
    (row.signsIn || Date.now() - at >= loadingSeconds * 1000) &&
    [...starts.values()].every(({ from }) => !from.isOpen());

  /** Joins the request that is under way for the same values, or makes one. */
  function ask(body: Body, start: Start<Body, Reply>, caller: string | undefined): Promise<Reply> {
    const values = row.repeats ? '' : hashKey([body]);
    const session = sessionNumber();
    if (!row.repeats && latest?.values === values && session - latest.session <= (row.signsIn ? 1 : 0)) {
      if (!isGivenUp(latest)) {
        latest.starts.set(caller, start);
        return latest.ended;
      }
      replaced.add(latest.starts);
    }
    const starts: Starts<Body, Reply> = new Map([[caller, start]]);
    latest = { values, session, at: Date.now(), starts, ended: run(body, starts) };
    return latest.ended;
  }

  /** Outside a hook, callers are told apart by their routes. */
  function send(body: Body, options: WriteOptions<Body, Reply> = {}, caller?: string): Promise<Reply> {
    const start = { ...options, from: options.from ?? currentOrigin() };
    const moves = row.moves || start.moves;
    if (row.opens || start.opens || moves) start.from.claim();
    const ended = ask(body, start, caller ?? start.from.key);
    const isSentFromForm = moves || row.signsIn || (start.closes ?? row.closes);
    if (isSentFromForm) start.from.holdDuring(ended);
    return ended;
  }

  function useWrite() {
    const caller = useId();
    const [underWay, setUnderWay] = useState(0);
    async function mutateAsync(body: Body, options?: WriteOptions<Body, Reply>) {
      setUnderWay((count) => count + 1);
      try {
        return await send(body, options, caller);
      } finally {
        setUnderWay((count) => count - 1);
      }
    }
    const mutate = (body: Body, options?: WriteOptions<Body, Reply>) => void mutateAsync(body, options).catch(ignore);
    return { mutate, mutateAsync, isPending: underWay > 0 };
  }

  return Object.assign(useWrite, {
    send: (body: Body, options?: WriteOptions<Body, Reply>) => send(body, options),
    start: (body: Body, options?: WriteOptions<Body, Reply>) => void send(body, options).catch(ignore),
  });
}
