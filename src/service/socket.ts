import { useEffect } from 'react';
import { queryOwnWsIsPushKey } from '@/api/account/pushSetting';
import { doLogout } from '@/api/core/handlerError';
import { getQueryKeys } from '@/api/core/queryKeys';
import { bindPenKey, queryBindPensProp } from '@/api/pens/pens';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { toldScreen } from '@/domain/lessons/screen';
import type { SmartPen } from '@/domain/pens/pen';
import { encodeForm } from '@/domain/text/formCodec';
import { parse } from '@/domain/text/parse';
import { redact } from '@/domain/text/redact';
import { timeLine, writeStream } from '@/platform/logs/logs';
import { useNetwork } from '@/platform/net/network';
import { storage } from '@/platform/storage/storage';
import { getLoginStatus, useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { invalidate, queryClient } from '@/store/queryClient';
import { logEnable, socketRoot } from '@/store/serverType';
import { changeReadyState } from '@/store/slices/socket';
import { store, useSelector } from '@/store/store';

/** The app sends methods that begin with "server" and receives those that begin with "client". */
export interface SocketMessage {
  method: string;
  [field: string]: unknown;
}
type Handler = (message: SocketMessage) => void;

const checkInterval = 2000;
const heartbeatInterval = 50000;
/** The server answers no heartbeat. A socket that has brought nothing for two of them may be dead. */
const longestSilence = 2 * heartbeatInterval;
const longestOpening = 20000;
/** The `errCode` of a token that the server no longer takes. */
const loginNoLongerValid = '209066';

/** The `readyState`s of a `WebSocket`. */
const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

let socket: WebSocket | undefined;
const handlers = new Map<string, Handler>();

function log(key: 'socket_callback_log' | 'socket_message_log', text: string, clean = redact) {
  if (logEnable) void writeStream({ key, value: clean(text) });
}

/** Brings what somebody else writes right now. */
export const liveStrokes = 'clientqueryNowOneMarkStorke';
/** Brings the record of the shared screen. */
export const liveScreen = 'clientqueryOwnMonitorScreenMsgs';
const asItIs = (text: string) => text;

function logFrame(frame: WebSocketMessageEvent, { method }: SocketMessage, isTaken: boolean) {
  // A class sends hundreds of strokes a second. They hold no secret, and to look for one would take too long.
  const clean = method === liveStrokes ? asItIs : redact;
  const event = JSON.stringify(frame);
  log('socket_callback_log', `${timeLine()}socket -- message\n${event}\n`, clean);
  const title = isTaken ? 'socket接收日志' : 'socket忽略日志';
  const text = isTaken ? JSON.stringify(frame.data) : event;
  log('socket_message_log', `======   ${title}开始   ======\n${text}\n======   ${title}结束   ======\n`, clean);
}

/** Each method has one handler: a new one takes the place of the one before. */
export function socketAddListener(methods: string[], handler: Handler) {
  for (const method of methods) handlers.set(method, handler);
}

export function socketRemoveListener(methods: string[]) {
  for (const method of methods) handlers.delete(method);
}

export const isSocketOpen = () => socket?.readyState === OPEN;

/** Sends a message at once or not at all: without an open socket it is dropped. */
export function sendSocketData(message: SocketMessage) {
  if (!socket || !isSocketOpen()) {
    log('socket_callback_log', `${timeLine()}准备发送了socket,但是socket关闭了\ndata = ${message.method}\n`);
    return;
  }
  socket.send(encodeForm(message));
  log('socket_callback_log', `${timeLine()}发送了socket,method=${message.method}\n`);
}

/** What can't be read becomes a message without a method, which nobody handles. */
function messageOf(text: string): SocketMessage {
  try {
    return { method: '', ...(parse(text, text.includes(liveScreen) ? toldScreen : undefined) as object) };
  } catch {
    return { method: '' };
  }
}

function receive(message: SocketMessage) {
  const { method, errCode, errMsg } = message;
  if (method === 'clienterror' && String(errCode) === loginNoLongerValid) doLogout(errMsg as string);
  if (method === 'clientwsIsPush') invalidate(queryOwnWsIsPushKey);
  handlers.get(method)?.(message);
}

/** When the present socket was made. */
let madeAt = 0;
/** When it last brought a message. */
let heardAt = 0;

const openListeners = new Set<() => void>();
/** `listener` runs with each socket that opens, before the screens learn of it by `useIsSocketOpen`. */
export const onSocketOpen = (listener: () => void) => void openListeners.add(listener);

function connect() {
  const token = storage.getString(STORAGE_USER_LOGIN_TOKEN_KEY);
  if (!token || (socket && socket.readyState !== CLOSED)) return;
  const opened = new WebSocket(encodeURI(`${socketRoot()}/${token}`));
  socket = opened;
  madeAt = Date.now();
  opened.onopen = () => {
    heardAt = Date.now();
    log('socket_callback_log', '=====   socket -- onopen\n');
    openListeners.forEach((listener) => listener());
    check();
    // The server tells by the socket when these change, and nobody heard it since the last one was lost.
    invalidate(queryOwnWsIsPushKey, bindPenKey);
  };
  opened.onmessage = (frame) => {
    const message = messageOf(frame.data as string);
    // A socket that was given up may still bring messages, and they may be for another login.
    const isTaken = socket === opened;
    logFrame(frame, message, isTaken);
    if (!isTaken) return;
    heardAt = Date.now();
    receive(message);
  };
  opened.onerror = (failure) =>
    log('socket_callback_log', `=====   socket -- onerror\nmessage = ${JSON.stringify(failure)}\n`);
  opened.onclose = ({ code, reason }) =>
    log('socket_callback_log', `=====   socket -- onclose\nmessage = ${JSON.stringify({ code, reason })}\n`);
}

function disconnect() {
  socket?.close();
  socket = undefined;
}

let checkedAt = Infinity;
/** How many screens show what comes through the socket. */
let watchers = 0;

/** A network that swallows everything lets a socket look open long after it is lost. */
function isDead(now: number): boolean {
  if (socket?.readyState === CONNECTING) return now - madeAt > longestOpening;
  return watchers > 0 && now - heardAt > longestSilence;
}

/** Opens a socket in place of one that is lost, and tells the screens of its state. Runs every two seconds. */
function check() {
  const now = Date.now();
  // In the background a phone stops the app's timers, and the socket may be lost without the app being told.
  const wasAway = now - checkedAt > longestSilence;
  checkedAt = now;
  if (wasAway || isDead(now)) disconnect();
  if (getLoginStatus().isLogin) connect();
  const readyState = socket?.readyState ?? CLOSED;
  if (store.getState().socket.readyState !== readyState) store.dispatch(changeReadyState(readyState));
}

/** Call when an answer is overdue: a socket that looks open may be dead, and another one takes its place. */
export function replaceSocket() {
  disconnect();
  check();
}

/** For a screen that shows what the socket brings: while it is open, a socket that has long been silent is replaced. */
export function useWatchedSocket() {
  useEffect(() => {
    watchers++;
    return () => void watchers--;
  }, []);
}

export const useIsSocketOpen = () => useSelector(({ socket }) => socket.readyState === OPEN);

/** Keeps the socket from being closed as unused, and tells the server which of the user's pens is connected. */
function sendHeartbeat() {
  const bindPens = queryClient.getQueryData<SmartPen[]>(getQueryKeys(queryBindPensProp)) ?? [];
  const connected = store.getState().smart_pen.connectedPen?.mac;
  const pens = bindPens.map(({ mac }) => ({ mac, status: mac === connected ? 1 : 0 }));
  sendSocketData({ method: 'serversendHeartbeat', pens });
}

/**
 * Keeps one socket to the server open while a user is signed in. Another user, student or network gets a new one: after a
 * change of network the old one may look open although nothing comes through.
 */
export function useConnectWebSocket() {
  const isLogin = useIsLogin();
  const studentId = useLoginUserStudent()?.id;
  const { reachable, type } = useNetwork();
  const isOffline = reachable === false;

  useEffect(() => {
    check();
    return disconnect;
  }, [isLogin, studentId, isOffline, type]);

  useEffect(() => {
    const timers = [setInterval(check, checkInterval), setInterval(sendHeartbeat, heartbeatInterval)];
    return () => timers.forEach(clearInterval);
  }, []);
}
