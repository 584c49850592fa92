import { askMonitor, monitorPath, recentPagesKey } from '@/api/lessons/screens';
import { idsOf } from '@/domain/account/user';
import {
  changedBy,
  isAnswerTo,
  isMarkingOf,
  isMarkingRunning,
  isSameShow,
  messagesFor,
  type ScreenDomain,
  type ScreenMessage,
  type ScreenStudent,
} from '@/domain/lessons/screen';
import {
  isSocketOpen,
  liveScreen,
  onSocketOpen,
  replaceSocket,
  sendSocketData,
  socketAddListener,
} from '@/service/socket';
import { invalidate } from '@/store/queryClient';
import { onLogout } from '@/store/session';
import { changeChoices, changeScreenData, reset } from '@/store/slices/withScreen';
import { dispatch, store } from '@/store/store';
import { latestRecord } from './liveRecord';

/**
 * The class sees what the teacher chose last. The school answers each message with its record as it is then, the echo, and
 * her choices are kept until that shows the last one. When another socket opens before, the school is asked for its record:
 * while that is what it told last, or what one of her choices made of it, the last one goes out whole. Else somebody has
 * changed the screen on another device, and her choice lapses.
 */

/** By then a socket that works has brought the echo. */
const longestWait = 10000;
const betweenReads = 3000;

const choices = () => store.getState().with_screen.choices;
const keep = (records: ScreenDomain[]) => void dispatch(changeChoices(records));

/** The record as the school told it last. */
let told: ScreenDomain | undefined;
/** What the school may have, the oldest first. */
const known = () => [told ?? [], choices()].flat();
/** Which of them this record of the school's shows. */
function placeOf(record: ScreenDomain) {
  const records = known();
  const place = records.findIndex((each) => isSameShow(each, record));
  return place < 0 ? records.findIndex((each) => each !== told && isAnswerTo(each, record, records)) : place;
}

/** How many open screens show the record. */
let viewers = 0;
export function followRecord() {
  viewers++;
  return () => {
    // A screen that slides out closes after the next one has opened, and may not take its record away.
    if (--viewers === 0) dispatch(reset());
  };
}

/** Whether something newer has come since the school was asked for the record: its reply must not undo that. */
let isOvertaken = false;
/** The school doesn't know a lecture that was opened here until its first question is chosen. */
export function beginRead() {
  const { qbId, qbtId } = latestRecord();
  isOvertaken = !!qbId && !qbtId;
}
export function endRead(record: ScreenDomain) {
  if (isOvertaken) return;
  // It may be newer than echoes that are on their way, and those must still be known when they come.
  if (choices().length === 0) told = record;
  dispatch(changeScreenData(record));
}

function merge(record: ScreenDomain) {
  isOvertaken = true;
  if (viewers > 0) dispatch(changeScreenData(record));
}

/** Changes what this device shows. The school hears of the lecture with its first question. */
export function openLecture(lecture: ScreenDomain) {
  if (choices().length > 0) keep([...choices(), { ...latestRecord(), ...lecture, screenStrokeDomains: [] }]);
  merge(lecture);
}

let clock: ReturnType<typeof setTimeout> | undefined;
const startClock = () => void (clock ??= setTimeout(missEcho, longestWait));
function stopClock() {
  clearTimeout(clock);
  clock = undefined;
}

let hasReplaced = false;
function missEcho() {
  clock = undefined;
  // The next socket makes up for it.
  if (!isSocketOpen()) return;
  // What has had no echo from two sockets was refused.
  if (hasReplaced) keep([]);
  else replaceSocket();
  hasReplaced = true;
}

/** For what is no choice of hers, and isn't made up for when it is lost. */
export function sendScreenData(message: ScreenMessage) {
  startClock();
  sendSocketData(message);
}

/** Stands from the opening of a socket until it is known what the school has made of earlier choices. */
let inquiry: { hasChosen?: boolean } | undefined;

function choose(message: ScreenMessage) {
  const latest = latestRecord();
  const next = changedBy(latest, message);
  if (choices().length === 0) hasReplaced = false;
  const isSame = isSameShow(latest, next);
  if (!isSame) keep([...choices(), next]);
  // It goes out with those before.
  if (inquiry) return;
  // What changes nothing may have no echo.
  if (isSame) sendSocketData(message);
  else sendScreenData(message);
}

export function changeScreen(message: ScreenMessage) {
  // What she chooses now isn't lost, and newer than anything that the school tells.
  if (inquiry) inquiry.hasChosen = true;
  choose(message);
}

/** For what is to follow for those on show: without a socket it waits until the school has told whether they still are. */
export function holdShow() {
  if (!isSocketOpen() && choices().length === 0) keep([latestRecord()]);
}

/** Whom she had chosen when she last left a screen: if that was lost, they no longer come on show. */
let left: ScreenStudent[] = [];
/** For each screen that puts people on show. */
export const leaveScreen = () => void (left = choices().at(-1)?.screenStrokeDomains ?? []);

/** A marking that the school never showed gives way to what was there before: it may be a lecture on another device. */
export function leaveMarking(end: ScreenMessage) {
  const own = [latestRecord(), ...choices()];
  if (!told || own.some((record) => isMarkingOf(told!, record.classId))) return changeScreen(end);
  const before = choices().findLast((record) => !isMarkingRunning(record)) ?? told;
  messagesFor(before).forEach(choose);
}

function learn(record: ScreenDomain, unanswered: ScreenDomain[] = []) {
  stopClock();
  hasReplaced = false;
  told = record;
  merge(record);
  keep(unanswered);
  if (unanswered.length > 0) startClock();
}

/** `now` is the school's record, unless that couldn't be read in time. */
function makeUpForLoss(now?: ScreenDomain) {
  stopClock();
  const hasChosen = inquiry?.hasChosen;
  inquiry = undefined;
  const onShow = idsOf((now ?? told)?.screenStrokeDomains);
  const { screenStrokeDomains = [], ...latest } = latestRecord();
  const people = screenStrokeDomains.filter((entry) => !left.includes(entry) || onShow.includes(entry.id));
  const wanted = { ...latest, screenStrokeDomains: people };
  const isChanged = now && told && !hasChosen && placeOf(now) < 0;
  if (now && (isChanged || isSameShow(wanted, now))) return learn(now);
  told = now;
  const messages = messagesFor(wanted, now);
  const others = choices().filter((record) => !isSameShow(record, wanted));
  let next = now ?? wanted;
  keep([...others, ...messages.map((message) => (next = changedBy(next, message)))]);
  messages.forEach(sendScreenData);
}

async function askWhatIsShown() {
  const own = (inquiry = {});
  const now = await askMonitor().catch(() => undefined);
  if (inquiry !== own) return;
  // Who no longer sees the screen couldn't set it right either.
  if (now || viewers > 0) makeUpForLoss(now);
  else clock = setTimeout(askWhatIsShown, betweenReads);
}

onSocketOpen(() => {
  stopClock();
  if (choices().length > 0) void askWhatIsShown();
  // Echoes and writing may have been missed without a socket.
  invalidate(monitorPath(), recentPagesKey);
});

socketAddListener([liveScreen], ({ data }) => {
  const record = data as ScreenDomain | undefined;
  if (!record) return;
  if (inquiry) return makeUpForLoss(record);
  const place = placeOf(record);
  const unanswered = place < 0 ? [] : known().slice(place + 1);
  // Only a page was turned.
  if (unanswered.length > 0 && unanswered.length === choices().length) merge(record);
  else learn(record, unanswered);
});

onLogout(() => {
  stopClock();
  hasReplaced = false;
  told = inquiry = undefined;
  left = [];
});
