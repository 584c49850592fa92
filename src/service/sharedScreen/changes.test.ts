/*
 * Plays the school's side of the shared screen and checks that the teacher's last choice ends up
 * on show through lost sockets, lost echoes and unreadable records. Frames that the app sends stay
 * in the fake socket until `arrive` applies them to `shown` and echoes the result. `lose` and
 * `reopen` break and restore the connection, and a mocked request answers with `shown` when the
 * app asks. Single cases come first; a seeded random run then mixes all these events.
 */
import {
  changedBy,
  isMarkingRunning,
  lecturing,
  marking,
  placesOf,
  type ScreenDomain,
  type ScreenMessage,
} from '@/domain/lessons/screen';
import { decodeForm } from '@/domain/text/formCodec';
import { request } from '@/platform/net/http';
import { tellLogout } from '@/store/session';
import { changeChoices } from '@/store/slices/withScreen';
import { dispatch } from '@/store/store';
import { connect, sockets } from '../testSocket';
import {
  beginRead,
  changeScreen,
  endRead,
  followRecord,
  leaveMarking,
  leaveScreen,
  openLecture,
  sendScreenData,
} from './changes';
import { latestRecord, liveRecord } from './liveRecord';

// Only `request` is replaced; the rest of the module stays real.
jest.mock('@/platform/net/http', () => ({ ...jest.requireActual('@/platform/net/http'), request: jest.fn() }));

const lecture = { qbId: 'work', qbtId: '1', classId: '35', isQbOrQbr: 2, screenStrokeDomains: [{ id: 'li' }] };
const members = ['fang', 'li', 'chen', 'zhang'].map((id) => ({ id, name: id }));

/** What the school has on show, and whether it can be asked for it. */
let shown: ScreenDomain;
/**
 * When false, the mocked request answers with status 502 and no text.
 */
let isReadable: boolean;
/** Whether a message that names nobody leaves on show who is there. */
let keepsPeople: boolean;
/** Of the frames that the present socket was given, those that the school has taken. */
let taken: number;
/**
 * The newest one. Replaced sockets stay in the list, so its length tells how many were opened.
 */
const socket = () => sockets.at(-1)!;
const goOn = (time = 100) => jest.advanceTimersByTimeAsync(time);

/**
 * Begins and ends in one step, so nothing can overtake this read; a lecture opened without a
 * question still blocks it.
 */
function read() {
  beginRead();
  endRead(shown);
}

/** A frame has texts for numbers. */
const messageIn = (frame: string) =>
  JSON.parse(JSON.stringify(decodeForm(frame)).replace(/"(showType|isQbOrQbr)":"(\d+)"/g, '"$1":$2')) as ScreenMessage;

/**
 * With `keepsPeople`, a message without `ids` and without added students changes the rest and
 * leaves the people.
 */
function shownAfter(message: ScreenMessage): ScreenDomain {
  const next = changedBy(shown, message);
  const { ids, screenStrokeDomains: added } = message.screenDomain;
  return keepsPeople && !ids && !added ? { ...next, screenStrokeDomains: shown.screenStrokeDomains } : next;
}

/** The school takes the next frames, and the app hears their echoes unless they are lost. */
function arrive({ count = Infinity, isHeard = true } = {}) {
  // With `taken` at 2 and a count of 1, this is the third frame alone. Frames of other kinds are
  // used up as well, but change nothing and get no echo.
  const frames = socket().sent.slice(taken, taken + count);
  taken += frames.length;
  for (const frame of frames.filter((each) => each.includes('OwnScreenStudent'))) {
    shown = shownAfter(messageIn(frame));
    const echo = { method: 'clientqueryOwnMonitorScreenMsgs', data: shown };
    if (isHeard) socket().onmessage?.({ data: JSON.stringify(echo) });
  }
}

const isOpen = () => socket().readyState === 1;
/**
 * 1 and 3 are the WebSocket states OPEN and CLOSED. No close event is fired.
 */
const lose = () => void (socket().readyState = 3);
async function reopen() {
  await goOn(2000);
  // Counting starts again with the new socket; what the old one still held is never taken.
  taken = 0;
  socket().onopen?.();
  await goOn();
}

let close: () => void;
// The record is followed before it is read, and read before the socket opens, so each test starts
// with the lecture as what the school told last.
beforeEach(async () => {
  await connect();
  [shown, isReadable, keepsPeople, taken] = [lecture, true, false, 0];
  // Reads `shown` when it is called, so a later change is in the next reply.
  jest.mocked(request).mockImplementation(async () => ({
    status: isReadable ? 200 : 502,
    text: isReadable ? JSON.stringify({ status: 0, data: shown }) : '',
    header: () => null,
  }));
  close = followRecord();
  read();
  socket().onopen?.();
});
// The module under test keeps its state between tests: closing resets the record, and the logout
// clears what the school told and any running clock.
afterEach(() => {
  close();
  dispatch(changeChoices([]));
  tellLogout(Promise.resolve());
});

/**
 * Both helpers build on `latestRecord()` at the time of the call, so choices in a row add up.
 */
const showQuestion = (qbtId: string) => changeScreen(lecturing.showQuestion(latestRecord(), qbtId));
const cast = (id: string) => changeScreen(lecturing.cast(latestRecord(), '35', { id }));

// `question` is what must be on show in the end: '3' where her choice survives, else the question
// that `now` brings.
test.each<[what: string, now: ScreenDomain, question: string]>([
  ['what it had', { ...lecture, periodId: '', screenStrokeDomains: [{ id: 'li', pageId: 7 }] }, '3'],
  ['what an earlier choice made of it', { ...lecture, qbtId: '2', screenStrokeDomains: [] }, '3'],
  [
    'another student with what an earlier choice made of it',
    { ...lecture, qbtId: '2', screenStrokeDomains: [{ id: 'wang' }] },
    '2',
  ],
  ['another student', { ...lecture, screenStrokeDomains: [{ id: 'wang' }] }, '1'],
  ['another class', { ...lecture, classId: '34' }, '1'],
])('a lost choice finds %s on show', async (_, now, question) => {
  lose();
  showQuestion('2');
  showQuestion('3');
  shown = now;
  await reopen();
  arrive();
  expect([shown.qbtId, latestRecord().qbtId]).toEqual([question, question]);
});

test('what is chosen while the school is asked holds, though another device has changed the screen', async () => {
  lose();
  showQuestion('2');
  shown = { ...lecture, classId: '34' };
  // `reopen` spelled out, so that a choice can fall between the opening of the socket and the
  // school's reply.
  await goOn(2000);
  taken = 0;
  socket().onopen?.();
  showQuestion('3');
  await goOn();
  arrive();
  expect([shown.qbtId, latestRecord().qbtId]).toEqual(['3', '3']);
});

test('who stays on show after a loss never vanishes', async () => {
  cast('chen');
  arrive();
  lose();
  changeScreen(lecturing.takeOff(latestRecord(), [{ id: 'chen' }]));
  cast('fang');
  await reopen();
  const seen: string[] = [];
  // One frame at a time, to see each state in between. A round with no frame left repeats the last
  // state.
  for (let count = 0; count < 3; count++) {
    arrive({ count: 1 });
    seen.push(inWords(shown));
  }
  expect([seen.every((people) => people.includes('li')), seen.at(-1)]).toEqual([true, '1,fang,li']);
});

// Sending the whole show again by deleting and adding would make the others flicker, so no delete
// frame may go out.
test('who comes on show after a loss beside others takes nobody off', async () => {
  lose();
  cast('chen');
  await reopen();
  expect(socket().sent.filter((frame) => frame.includes('deleteOwnScreenStudents'))).toEqual([]);
  arrive();
  expect(inWords(shown)).toBe('1,chen,li');
});

test('a lecture that was opened holds until its questions come, though the record is read again', () => {
  // With a `qbId` but no `qbtId`, the read that follows counts as overtaken and its reply is
  // dropped.
  openLecture({ qbId: 'other', qbtId: null });
  read();
  expect(latestRecord()).toMatchObject({ qbId: 'other', qbtId: null });
  showQuestion('5');
  arrive();
  expect(shown).toMatchObject({ qbId: 'other', qbtId: '5' });
});

// Question 2 goes out on the first socket and its echo is lost, but the record read on the second
// already shows it. Question 3 goes out on the second and again on the third; ten more seconds
// without an echo drop it, which leaves 2.
test('a choice without an echo goes out once more with another socket, and is forgotten as refused after that', async () => {
  const sent = () => sockets.map((each) => each.sent.filter((frame) => frame.includes('OwnScreenStudent')).length);
  showQuestion('2');
  arrive({ isHeard: false });
  await goOn(10_000);
  await reopen();
  // Of this one the record told in place of the echo.
  showQuestion('3');
  await goOn(10_000);
  await reopen();
  expect([sent(), latestRecord().qbtId]).toEqual([[1, 1, 1], '3']);
  await goOn(20_000);
  expect([sent(), latestRecord().qbtId]).toEqual([[1, 1, 1], '2']);
});

// Casting `li`, who is on show already, sends a frame but starts no clock, so no socket is
// replaced in 20 seconds.
test('a choice that changes nothing waits for no echo', async () => {
  const before = sockets.length;
  cast('li');
  await goOn(20_000);
  expect([socket().sent.some((frame) => frame.includes('OwnScreenStudent')), sockets.length - before]).toEqual([
    true,
    0,
  ]);
});

test('a page that the school refuses to turn costs one socket, however often it is turned', async () => {
  const before = sockets.length;
  // The first missed echo replaces the socket. No later one does, as nothing in between has shown
  // that the school answers.
  for (let turn = 0; turn < 4; turn++) {
    sendScreenData(marking.turnTo(liveRecord(), { pageId: 7 }));
    await goOn(10_000);
    if (turn === 0) await reopen();
  }
  expect(sockets.length - before).toBe(1);
});

test('of what was chosen before a screen was left, nobody comes on show, and all else holds once the record is read', async () => {
  lose();
  showQuestion('3');
  cast('chen');
  leaveScreen();
  close();
  // While the record can't be read and no screen is open, the app asks again every three seconds
  // and sends no choice.
  isReadable = false;
  await reopen();
  await goOn(9000);
  arrive();
  expect(shown).toEqual(lecture);
  isReadable = true;
  await goOn(3000);
  arrive();
  expect(shown).toMatchObject({ qbtId: '3', screenStrokeDomains: [] });
  close = followRecord();
});

// The school never showed this marking, so leaving it goes back to the lecture from before instead
// of sending the end.
test('a marking that is begun and left without a socket leaves the lecture of another device alone', async () => {
  lose();
  changeScreen(marking.start('35', members));
  leaveMarking(marking.end(latestRecord(), members));
  await reopen();
  arrive();
  expect(shown).toEqual(lecture);
});

test('a question that was chosen holds also where people stay on show with the next one', async () => {
  keepsPeople = true;
  showQuestion('2');
  showQuestion('3');
  // The frames wait in the order 2, 3, zhang, 4. Three are taken one by one, so the school shows 3
  // with zhang while the app is already at 4.
  arrive({ count: 1 });
  cast('zhang');
  arrive({ count: 1 });
  showQuestion('4');
  arrive({ count: 1 });
  expect([inWords(shown), latestRecord().qbtId]).toEqual(['3,li,zhang', '4']);
  arrive({ isHeard: false });
  lose();
  showQuestion('5');
  await reopen();
  arrive();
  expect(shown.qbtId).toBe('5');
});

type Chance = (below: number) => number;

/**
 * Gives whole numbers from 0 to `below` - 1. The same seed repeats the same run, so a failure can
 * be replayed.
 */
function chanceOf(seed: number): Chance {
  let state = seed * 7919;
  return (below) => {
    state = (state * 1103515245 + 12345) % 2 ** 31;
    return Math.floor((state / 2 ** 31) * below);
  };
}

/**
 * Sorted, so the order of the people doesn't matter: question 1 with li and chen gives
 * '1,chen,li'.
 */
const inWords = ({ qbtId, screenStrokeDomains = [] }: ScreenDomain) =>
  [qbtId, ...screenStrokeDomains.map(({ id }) => id)].sort().join();
const mainOf = (record: ScreenDomain) =>
  (isMarkingRunning(record) && placesOf(record.screenStrokeDomains).mainStudent?.id) || 'nobody';

/** Each choice gives what is to be on show after it. */
const features = {
  // Keeps its own model of the lecture. Of the four kinds, 0 and 1 show a question and clear the
  // people, 2 adds a student, and 3 takes everybody off.
  lecture(chance: Chance) {
    let wanted = lecture;
    return () => {
      const id = members[chance(4)]!.id;
      const others = wanted.screenStrokeDomains.filter((entry) => entry.id !== id);
      const kind = chance(4);
      // A question is expected to clear the people, so this run needs `keepsPeople` off.
      if (kind < 2) wanted = { ...wanted, qbtId: String(1 + chance(4)), screenStrokeDomains: [] };
      else wanted = { ...wanted, screenStrokeDomains: kind === 2 ? [...others, { id }] : [] };
      if (kind < 2) showQuestion(wanted.qbtId);
      else if (kind === 2) cast(id);
      else changeScreen(lecturing.takeOff(latestRecord()));
      return inWords(wanted);
    };
  },
  // Only the main student is compared. A marking starts with the first member there; after that
  // one step in four ends it, and the others seat somebody.
  marking(chance: Chance) {
    let main = 'nobody';
    return () => {
      const mainId = members[chance(4)]!.id;
      if (main === 'nobody') {
        changeScreen(marking.start('35', members));
        main = members[0]!.id;
      } else if (chance(4) === 0) {
        leaveMarking(marking.end(latestRecord(), members));
        main = 'nobody';
      } else {
        changeScreen(marking.seat(latestRecord(), members, () => ({ mainId })));
        main = mainId;
      }
      return main;
    };
  },
};

test.each([
  ['lecture', 'whenever its socket drops', inWords],
  ['marking', 'whenever its socket drops', mainOf],
  ['marking', 'also where people stay on show', mainOf],
] as const)('a %s ends with what was chosen last, %s', async (feature, where, onShow) => {
  keepsPeople = where.startsWith('also');
  for (let seed = 1; seed <= 60; seed++) {
    const chance = chanceOf(seed);
    const choose = features[feature](chance);
    let wanted = choose();
    for (let step = 0; step < 25; step++) {
      // 0 to 2 choose and 3 reads. With the socket down, 4 to 7 reopen it; with it up, 4 takes up
      // to three frames, 5 does nothing, and 6 and 7 take some without an echo and then drop the
      // socket.
      const event = chance(8);
      isReadable = chance(4) > 0;
      if (event < 3) wanted = choose();
      else if (event === 3) read();
      else if (!isOpen()) await reopen();
      else if (event === 4) arrive({ count: chance(4) });
      else if (event > 5) {
        arrive({ count: chance(4), isHeard: false });
        lose();
      }
    }
    isReadable = true;
    if (!isOpen()) await reopen();
    // The second round takes what the app sent while the first one settled.
    for (let round = 0; round < 2; round++) {
      arrive();
      await goOn();
    }
    // The seed is on both sides so that a failure names it.
    expect([seed, onShow(shown), onShow(liveRecord()), onShow(latestRecord())]).toEqual([seed, wanted, wanted, wanted]);
    // Puts back what `choose` assumes at the start of the next seed: question 1 with li, or no
    // marking.
    if (feature === 'lecture') {
      changeScreen(lecturing.showQuestion(latestRecord(), '1'));
      cast('li');
    } else if (wanted !== 'nobody') leaveMarking(marking.end(latestRecord(), members));
    arrive();
  }
});
