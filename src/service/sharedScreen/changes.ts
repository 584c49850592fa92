import { useEffect, useRef } from 'react';
import { askMonitor, monitorPath, recentPagesKey } from '@/api/lessons/screens';
import { isSameShow, saysAll, type ScreenDomain, type ScreenMessage } from '@/domain/lessons/screen';
import { onSocketOpen, replaceSilentSocket, sendSocketData, socketAddListener } from '@/service/socket';
import { invalidate } from '@/store/queryClient';
import { onLogout, sessionNumber } from '@/store/session';

/**
 * The app changes the shared screen by messages. The school answers each with the live record as it is then, the echo, and
 * only that changes what the app shows. A message may be lost on its way, so each is remembered here until an echo comes.
 * With the next socket the record is read, and what is still wanted goes out again.
 */

const echoMethod = 'clientqueryOwnMonitorScreenMsgs';
/** By then a socket that works has brought the echo. */
const longestWait = 10000;

/** Whether a lost change is still wanted, now that the school's record is this. */
type IsWanted = (now: ScreenDomain) => boolean;

/** A change waits for its echo. One that was lost goes out again, or is given up. */
export type ChangeState = 'awaited' | 'answered' | 'lost' | 'givenUp';

interface Rules {
  /** None: as long as nobody has changed the screen since. */
  isWanted?: IsWanted;
  tell?: (state: ChangeState) => void;
}

interface Change extends Required<Rules> {
  message: ScreenMessage;
}

/** Those that have had no echo, the oldest first. */
let waiting: readonly Change[] = [];
const tellAll = (state: ChangeState) => waiting.forEach(({ tell }) => tell(state));

/** The record as the school told it last. */
let told: ScreenDomain | undefined;
export const noteRecord = (record: ScreenDomain) => void (told = record);

function whileUnchanged(): IsWanted {
  const before = told;
  return (now) => !before || isSameShow(before, now);
}

let overdue: ReturnType<typeof setTimeout> | undefined;
function stopClock() {
  clearTimeout(overdue);
  overdue = undefined;
}

function lose() {
  stopClock();
  tellAll('lost');
}

/** Sends a message that isn't remembered. A socket that brings no echo is replaced, unless the message `isRepeated`. */
export function sendScreenData(message: ScreenMessage, isRepeated = false) {
  const sentAt = Date.now();
  // Several messages wait for the same echo: it is overdue when that of the first one is.
  overdue ??= setTimeout(() => {
    lose();
    // What had no echo twice was refused, and would be through another socket, too.
    if (!isRepeated) replaceSilentSocket(sentAt);
  }, longestWait);
  sendSocketData(message, lose);
}

function remember(message: ScreenMessage, { isWanted = whileUnchanged(), tell = () => undefined }: Rules) {
  const session = sessionNumber();
  const isStillWanted: IsWanted = (now) => session === sessionNumber() && isWanted(now);
  waiting = [...waiting, { message, isWanted: isStillWanted, tell }];
  tell('awaited');
}

export function changeScreen(message: ScreenMessage, rules: Rules = {}) {
  remember(message, rules);
  sendScreenData(message);
}

async function sendWhatIsWanted() {
  stopClock();
  const changes = waiting;
  if (changes.length === 0) return;
  const now = await askMonitor();
  // A newer change has gone out meanwhile.
  if (waiting !== changes) return;
  const wanted = changes.filter(({ isWanted }) => isWanted(now));
  const lastWhole = wanted.findLastIndex(({ message }) => saysAll(message));
  waiting = wanted.slice(Math.max(0, lastWhole));
  for (const change of changes) if (!wanted.includes(change)) change.tell('givenUp');
  tellAll('awaited');
  for (const { message } of waiting) sendScreenData(message, true);
}

function makeUpForLoss() {
  sendWhatIsWanted().catch(() => {
    // Without the record nobody knows: it is read again after a while.
    overdue ??= setTimeout(makeUpForLoss, longestWait);
  });
}

/** The same for a change that may not even be wanted now: the record is read first. */
export function changeScreenIf(isWanted: IsWanted, message: ScreenMessage) {
  remember(message, { isWanted });
  makeUpForLoss();
}

/** Gives `changeScreen` for changes that are wanted only while the calling screen is open. */
export function useScreenChange() {
  const isClosed = useRef(false);
  useEffect(() => () => void (isClosed.current = true), []);
  return (message: ScreenMessage, { isWanted = whileUnchanged(), tell }: Rules = {}) =>
    changeScreen(message, { isWanted: (now) => !isClosed.current && isWanted(now), tell });
}

onLogout(() => {
  stopClock();
  waiting = [];
  told = undefined;
});

onSocketOpen(() => {
  makeUpForLoss();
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
  stopClock();
  tellAll('answered');
  waiting = [];
  if (!data) return;
  noteRecord(data as ScreenDomain);
  echoListener?.(data as ScreenDomain);
});
