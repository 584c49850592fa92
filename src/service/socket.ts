import { useEffect } from 'react';
import { queryOwnWsIsPushKey } from '@/api/account/pushSetting';
import { doLogout } from '@/api/core/handlerError';
import { getQueryKeys } from '@/api/core/queryKeys';
import { monitorPath, recentPagesKey } from '@/api/lessons/screens';
import { bindPenKey, queryBindPensProp } from '@/api/pens/pens';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import type { SmartPen } from '@/domain/pens/pen';
import { encodeForm } from '@/domain/text/formCodec';
import { redact } from '@/domain/text/redact';
import { timeLine, writeStream } from '@/platform/logs/logs';
import { useNetwork } from '@/platform/net/network';
import { storage } from '@/platform/storage/storage';
import { getLoginStatus, useIsLogin, useLoginUserStudent } from '@/store/loginState';
import { invalidate, queryClient } from '@/store/queryClient';
import { logEnable, socketRoot } from '@/store/serverType';
import { sessionNumber } from '@/store/session';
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
/** Then nobody knows whether the other end is still there. */
const longestAway = 2 * heartbeatInterval;
/** By then a socket that works has brought an answer. */
const longestSilence = 10000;
const loginNoLongerValid = '209066';

const CONNECTING = 0;
const OPEN = 1;
const CLOSED = 3;

let socket: WebSocket | undefined;
const handlers = new Map<string, Handler>();

function log(key: 'socket_callback_log' | 'socket_message_log', text: string, clean = redact) {
  if (logEnable) void writeStream({ key, value: clean(text) });
}

/** What somebody writes right now. A class sends hundreds a second, and they hold no secret to look for. */
export const liveStrokes = 'clientqueryNowOneMarkStorke';
const asItIs = (text: string) => text;

function logFrame(frame: WebSocketMessageEvent, { method }: SocketMessage, isTaken: boolean) {
  const clean = method === liveStrokes ? asItIs : redact;
  const event = JSON.stringify(frame);
  log('socket_callback_log', `${timeLine()}socket -- message\n${event}\n`, clean);
  const title = isTaken ? 'socket接收日志' : 'socket忽略日志';
  const text = isTaken ? JSON.stringify(frame.data) : event;
  log('socket_message_log', `======   ${title}开始   ======\n${text}\n======   ${title}结束   ======\n`, clean);
}

/** One handler a method: a later one takes the place of the earlier. */
export function socketAddListener(methods: string[], handler: Handler) {
  for (const method of methods) handlers.set(method, handler);
}

export function socketRemoveListener(methods: string[]) {
  for (const method of methods) handlers.delete(method);
}

/** Nothing is queued: without an open socket the message is dropped and `onClosed` runs. */
export function sendSocketData(message: SocketMessage, onClosed?: () => void) {
  if (socket?.readyState !== OPEN) {
    log('socket_callback_log', `${timeLine()}准备发送了socket,但是socket关闭了\ndata = ${message.method}\n`);
    onClosed?.();
    return;
  }
  socket.send(encodeForm(message));
  log('socket_callback_log', `${timeLine()}发送了socket,method=${message.method}\n`);
}

/** The school answers every change of the shared screen with this. */
export const screenEcho = 'clientqueryOwnMonitorScreenMsgs';

/** Of the changes that wait for their echo; and when the first of them was sent. */
const unanswered: (() => void)[] = [];
let askedAt = Infinity;

function forgetUnanswered() {
  askedAt = Infinity;
  return unanswered.splice(0);
}
const loseUnanswered = () => forgetUnanswered().forEach((onLost) => onLost());

/**
 * Changes the shared screen; nothing changes here until the echo comes. A socket may be dead without a sign: `onLost` runs
 * also when no echo does.
 */
export function sendScreenData(message: SocketMessage, onLost: () => void = () => undefined) {
  unanswered.push(onLost);
  askedAt = Math.min(askedAt, Date.now());
  sendSocketData(message, loseUnanswered);
}

let lost: { message: SocketMessage; session: number } | undefined;

/** For a change that has to arrive, whatever has closed since: the last lost one is sent once a socket is open again. */
export function sendLastingScreenData(message: SocketMessage) {
  const session = sessionNumber();
  lost = undefined;
  sendScreenData(message, () => (lost = { message, session }));
}

/** For what takes its place. */
export function forgetLostScreenData() {
  lost = undefined;
  forgetUnanswered();
}

/** A text that is no message has no method. */
function messageOf(text: string): SocketMessage {
  try {
    return { method: '', ...(JSON.parse(text) as object) };
  } catch {
    return { method: '' };
  }
}

function receive(message: SocketMessage) {
  const { method, errCode, errMsg } = message;
  if (method === 'clienterror' && String(errCode) === loginNoLongerValid) doLogout(errMsg as string);
  if (method === 'clientwsIsPush') invalidate(queryOwnWsIsPushKey);
  if (method === screenEcho) forgetLostScreenData();
  handlers.get(method)?.(message);
}

/** When the socket was made, and then when it opened. */
let openedAt = 0;
let heardAt = 0;

function connect() {
  const token = storage.getString(STORAGE_USER_LOGIN_TOKEN_KEY);
  if (!token || (socket && socket.readyState !== CLOSED)) return;
  loseUnanswered();
  const opened = new WebSocket(encodeURI(`${socketRoot()}/${token}`));
  socket = opened;
  openedAt = Date.now();
  opened.onopen = () => {
    openedAt = heardAt = Date.now();
    log('socket_callback_log', '=====   socket -- onopen\n');
    // Before the screens learn of the socket, and send what is newer.
    if (lost?.session === sessionNumber()) sendLastingScreenData(lost.message);
    check();
    // A change of these may have been missed in between.
    invalidate(queryOwnWsIsPushKey, bindPenKey, monitorPath(), recentPagesKey);
  };
  opened.onmessage = (frame) => {
    const message = messageOf(frame.data as string);
    // What still arrives on a dropped socket belongs to another login.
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
/** Screens that show what comes through the socket. */
let watchers = 0;

/** Nobody hears how a socket is lost while the network swallows all that is sent. */
function isDead(now: number): boolean {
  if (socket?.readyState === CONNECTING) return now - openedAt > 2 * longestSilence;
  // What was sent as the socket opened has arrived, and was refused.
  if (now - askedAt > longestSilence) return askedAt - openedAt > checkInterval;
  return watchers > 0 && now - heardAt > longestAway;
}

/** A lost socket is opened again here, and the screens learn of its state. */
function check() {
  const now = Date.now();
  // A phone stops the app's clock while it is away, and then nobody hears how the socket is lost.
  const isLongAgo = now - checkedAt > longestAway;
  checkedAt = now;
  if (isLongAgo || isDead(now)) disconnect();
  if (now - askedAt > longestSilence) loseUnanswered();
  if (getLoginStatus().isLogin) connect();
  const readyState = socket?.readyState ?? CLOSED;
  if (store.getState().socket.readyState !== readyState) store.dispatch(changeReadyState(readyState));
}

/** For a screen that would stand still with a dead socket: one that brings nothing for a while is replaced. */
export function useWatchedSocket() {
  useEffect(() => {
    watchers++;
    return () => void watchers--;
  }, []);
}

export const useIsSocketOpen = () => useSelector(({ socket }) => socket.readyState === OPEN);

/** Tells the server which of the user's pens writes at the moment. */
function sendHeartbeat() {
  const bindPens = queryClient.getQueryData<SmartPen[]>(getQueryKeys(queryBindPensProp)) ?? [];
  const connected = store.getState().smart_pen.connectedPen?.mac;
  const pens = bindPens.map(({ mac }) => ({ mac, status: mac === connected ? 1 : 0 }));
  sendSocketData({ method: 'serversendHeartbeat', pens });
}

/**
 * Keeps one socket to the server open while a user is signed in, a new one for every user and student. Also for every
 * network: one that has lost its own may stay open without a word coming through.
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
