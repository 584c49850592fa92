import { useEffect, useRef } from 'react';
import { monitorPath, recentPagesKey } from '@/api/lessons/screens';
import type { ScreenDomain, ScreenMessage } from '@/domain/lessons/screen';
import { onSocketOpen, replaceSilentSocket, sendSocketData, socketAddListener } from '@/service/socket';
import { invalidate } from '@/store/queryClient';
import { sessionNumber } from '@/store/session';

/**
 * The app changes the shared screen by a message that names the whole live record. The school answers with the record as it
 * is then, the echo, and only that changes what the app shows. A message may be lost on its way: it is remembered here until
 * an echo comes, and sent again with the next socket if it is still wanted.
 */

const echoMethod = 'clientqueryOwnMonitorScreenMsgs';
/** By then a socket that works has brought the echo. */
const longestWait = 10000;

interface Rules {
  /** Asked before the change is sent again. Without it, it is wanted whatever has closed since. */
  isWanted?: () => boolean | Promise<boolean>;
  /** Hears when the message goes out, and when it turns out to be lost. */
  tell?: (state: 'awaited' | 'lost') => void;
}

interface Change extends Rules {
  message: ScreenMessage;
  /** Of the login that made it: nobody else sends it again. */
  session: number;
}

/** The last change that has had no echo. A newer one names the whole record too, and so takes its place. */
let latest: Change | undefined;
let overdue: ReturnType<typeof setTimeout> | undefined;

function stopWaiting() {
  clearTimeout(overdue);
  overdue = undefined;
}

function lose() {
  stopWaiting();
  latest?.tell?.('lost');
}

function send(change: Change) {
  const sentAt = Date.now();
  latest = change;
  change.tell?.('awaited');
  // Several changes wait for the same echo: it is overdue when that of the first one is.
  overdue ??= setTimeout(() => {
    lose();
    replaceSilentSocket(sentAt);
  }, longestWait);
  sendSocketData(change.message, lose);
}

export const changeScreen = (message: ScreenMessage, rules: Rules = {}) =>
  send({ ...rules, message, session: sessionNumber() });

/** Gives `changeScreen` for changes that are wanted only while the calling screen is open. */
export function useScreenChange() {
  const isClosed = useRef(false);
  useEffect(() => () => void (isClosed.current = true), []);
  return (message: ScreenMessage, { isWanted = () => true, tell }: Rules = {}) =>
    changeScreen(message, { isWanted: () => !isClosed.current && isWanted(), tell });
}

async function sendAgain() {
  const change = latest;
  stopWaiting();
  if (!change) return;
  const isWanted = change.session === sessionNumber() && (!change.isWanted || (await change.isWanted()));
  if (latest !== change) return;
  if (isWanted) send(change);
  else latest = undefined;
}

onSocketOpen(() => {
  // If it can't be found out whether the change is wanted, the next socket asks again.
  sendAgain().catch(() => undefined);
  // Echoes and writing may have been missed without a socket.
  invalidate(monitorPath(), recentPagesKey);
});

type EchoListener = (record: ScreenDomain) => void;
let echoListener: EchoListener | undefined;

/** One listener hears the echoes, the latest. The result ends that, and says whether it was still the one. */
export function listenToEchoes(listener: EchoListener) {
  echoListener = listener;
  return () => {
    const wasLatest = echoListener === listener;
    if (wasLatest) echoListener = undefined;
    return wasLatest;
  };
}

socketAddListener([echoMethod], ({ data }) => {
  stopWaiting();
  latest = undefined;
  if (data) echoListener?.(data as ScreenDomain);
});
