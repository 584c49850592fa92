import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { Toast } from '@/popup/Toast';
import { invalidate } from '@/store/queryClient';
import { postAPI } from './client';
import { codeOf, type ReplyEnvelope } from './envelope';
import { handlerError } from './handlerError';

/**
 * One write of the server as data. Toasts, refreshes and follow-ups belong to the row and run whether or not the screen
 * that asked is still there.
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
  /** Beginnings of the keys to read again, `refreshAfter` milliseconds after the reply. */
  refresh?: (string | QueryKey)[] | ((body: Body) => (string | QueryKey)[]);
  refreshAfter?: number;
  then?: (reply: Reply, body: Body) => unknown;
  /** Refusals by the server's code that are more than an error toast. */
  refused?: Record<string, (refusal: ReplyEnvelope, body: Body) => unknown>;
  /** After any failure, which the user has been told of. */
  failed?: (body: Body) => void;
  errorSeconds?: number;
  /** Told in place of the failure's own reason. */
  errorText?: string;
}

/** Failures that the user knows of: a write that is made of others passes theirs on. */
const told = new WeakSet<object>();

interface Callbacks<Reply> {
  onSuccess?: (reply: Reply) => void;
  onError?: () => void;
}

export interface Write<Body, Reply> {
  /** For a screen: starts the write and tells whether it is under way. */
  (): {
    mutate: (body: Body, callbacks?: Callbacks<Reply>) => void;
    mutateAsync: (body: Body) => Promise<Reply>;
    isPending: boolean;
  };
  /** For code outside a screen. Rejects after the user has been told. */
  send(body: Body): Promise<Reply>;
  /** As `send`, when nothing waits for the end. */
  start(body: Body): void;
}

export function write<Body = void, Reply = unknown>(row: WriteRow<Body, Reply>): Write<Body, Reply> {
  function tell(failure: unknown, body: Body) {
    if (row.loading) Toast.hide();
    const refused = row.refused?.[codeOf(failure)];
    if (refused) refused(failure as ReplyEnvelope, body);
    else if (row.errorText) Toast.error(row.errorText, row.errorSeconds);
    else handlerError(failure, row.errorSeconds);
    if (failure && typeof failure === 'object') told.add(failure);
  }

  async function send(body: Body): Promise<Reply> {
    if (row.loading) Toast.loading(row.loading);
    let reply: Reply;
    try {
      const posted = row.body ? row.body(body) : (body as object | undefined);
      reply = row.post ? await row.post(body) : await postAPI<Reply>(row.path, posted, row.timeout);
    } catch (failure) {
      if (!told.has(failure as object)) tell(failure, body);
      row.failed?.(body);
      throw failure;
    }
    const success = typeof row.success === 'function' ? row.success(reply, body) : row.success;
    if (success) Toast.success(success);
    else if (row.loading) Toast.hide();
    const refresh = () => invalidate(...(typeof row.refresh === 'function' ? row.refresh(body) : (row.refresh ?? [])));
    if (row.refreshAfter) setTimeout(refresh, row.refreshAfter);
    else refresh();
    await row.then?.(reply, body);
    return reply;
  }

  function useWrite() {
    const [underWay, setUnderWay] = useState(0);
    async function mutateAsync(body: Body) {
      setUnderWay((count) => count + 1);
      try {
        return await send(body);
      } finally {
        setUnderWay((count) => count - 1);
      }
    }
    const mutate = (body: Body, { onSuccess, onError }: Callbacks<Reply> = {}) =>
      void mutateAsync(body).then(onSuccess, onError ?? (() => undefined));
    return { mutate, mutateAsync, isPending: underWay > 0 };
  }
  return Object.assign(useWrite, { send, start: (body: Body) => void send(body).catch(() => undefined) });
}
