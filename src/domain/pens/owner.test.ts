/*
 * Checks whose writing a point is, on one fixed set of owners and at one fixed time. `decide`
 * builds a single point with number 10 and fills the writing state with defaults, so a case names
 * just what differs. The tables cover decided owners, then what has to be known first; the last
 * tests follow what a decision does to the marking and to a pen being emptied.
 */
import { nothingMarked, ownerOf, type Marked, type Owners, type WritingState } from './owner';

const minute = 60_000;
const now = 100 * minute;
const owners: Owners = {
  loginUserId: 'teacher',
  macData: { lent: 'pupil', own: 'teacher', spare: 'teacher' },
  studentPages: { hers: 'anna', mine: 'teacher' },
  classPages: { shared: { 34: 'ben', 35: 'carl' }, single: { 34: 'dora' } },
  ownPages: new Set(['self']),
  discernPages: new Set(['number']),
  ignorePages: new Set(['self', 'number', 'red']),
  stuTimeOut: 10 * minute,
};

/** Minutes ago, by the user's own pen, which goes on with its tenth point. */
const marked = (ago: number, given: Partial<Marked>) => ({
  marked: { since: now - ago * minute, lastPoint: now - ago * minute, pens: { own: 10 }, ...given },
});
/**
 * Ten minutes equals `stuTimeOut`, and a marking ends only beyond it, so this one still holds; one
 * of 11 minutes is over.
 */
const marking = marked(10, { studentId: 'emil' });
const unread = { ...marking, isNumberUnread: true };
const chosen = (classId: string, ago: number) => marked(ago, { classId });
/** Another device has taken the ninth. */
const interrupted = marked(1, { studentId: 'emil', classId: '35', pens: { own: 9 } });

/**
 * Number 10 is what `marked` expects next of the user's pen, so its writing counts as interrupted
 * only where a case says 9.
 */
const decide = (mac: string, key: string, given: Partial<WritingState>) =>
  ownerOf({ mac, num: 10, end: 11, time: now }, key, owners, {
    marked: nothingMarked,
    isNumberUnread: false,
    emptied: new Map(),
    ...given,
  });

// A negative age sets the marking after the point. The pen `own` is in `pens`, so its numbers
// count and not the clock; `spare` is not, and a minute exceeds the 5 seconds allowed, so its
// writing came before. Such writing leaves the stored marking as it is, even on `self`.
test.each<[string, string, string, Partial<WritingState>, owner: string, marked?: string]>([
  ['a student’s pen writes for the student, whoever is marked', 'lent', 'hers', unread, 'pupil', 'emil'],
  ['the user’s pen writes for the marked student', 'own', 'sheet', marking, 'emil', 'emil'],
  ['the marked student is forgotten in time', 'own', 'sheet', marked(11, { studentId: 'emil' }), 'teacher'],
  ['a clock that is set back changes no order', 'own', 'sheet', marked(-9, { studentId: 'emil' }), 'emil', 'emil'],
  ['another pen may go on with the marking', 'spare', 'sheet', marking, 'emil', 'emil'],
  ['what it wrote before has no part', 'spare', 'sheet', marked(-1, { studentId: 'emil' }), 'teacher', 'emil'],
  ['nor a touch that ends a marking', 'spare', 'self', marked(-1, { studentId: 'emil' }), 'teacher', 'emil'],
  ['a pen that wrote for another device marks nobody', 'own', 'sheet', interrupted, 'teacher'],
  ['not even after a command', 'own', 'red', interrupted, 'teacher'],
  ['a student’s page marks that student', 'own', 'hers', marking, 'anna', 'anna'],
  ['the user’s own page marks nobody', 'own', 'mine', marking, 'teacher'],
  ['a page of one class needs no choice', 'own', 'single', chosen('35', 0), 'dora', 'dora'],
  ['a page of several classes goes by the chosen one', 'own', 'shared', chosen('35', 10), 'carl', 'carl'],
  ['a command is the user’s, and the marking goes on', 'own', 'red', marking, 'teacher', 'emil'],
  ['a number is the user’s, and waits for no other', 'own', 'number', unread, 'teacher', 'emil'],
  ['the user’s own field ends the marking', 'own', 'self', marking, 'teacher'],
])('%s', (_, mac, key, given, ...[owner, student]) => {
  const decision = decide(mac, key, given);
  // An undecided result has no `owner` and yields false, which fails the comparison instead of
  // throwing.
  expect('owner' in decision && [decision.owner, decision.marked.studentId]).toEqual([owner, student]);
});

const classIds = ['34', '35'];
// Class 36 isn't on the page, and the choice of 35 has run out after 11 minutes, so both leave the
// class open.
test.each<[string, string, Partial<WritingState>, object]>([
  ['own', 'sheet', unread, { waitsFor: 'number' }],
  ['own', 'self', unread, { waitsFor: 'number' }],
  ['own', 'shared', marking, { waitsFor: 'class', classIds }],
  ['own', 'shared', chosen('36', 0), { waitsFor: 'class', classIds }],
  ['own', 'shared', chosen('35', 11), { waitsFor: 'class', classIds }],
  ['own', 'shared', interrupted, { waitsFor: 'class', classIds }],
  ['on no list', 'sheet', marking, { waitsFor: 'holder' }],
])('the owner of what the pen "%s" writes on "%s" is not known yet with %j', (mac, key, given, undecided) => {
  expect(decide(mac, key, given)).toEqual(undecided);
});

test('writing for a student keeps the student and the class; the user’s own lets them rest', () => {
  const given = marked(9, { studentId: 'emil', classId: '35' });
  expect(decide('own', 'sheet', given)).toMatchObject({ marked: { studentId: 'emil', classId: '35', lastPoint: now } });
  const { lastPoint } = given.marked;
  // The user's own writing keeps the old `lastPoint`, so it doesn't prolong the time of the chosen
  // class.
  expect(decide('own', 'mine', given)).toMatchObject({ marked: { studentId: undefined, classId: '35', lastPoint } });
});

test('a pen is emptied for whoever filled it, and then writes for whoever has it', () => {
  // `last` is inclusive: with 10, point 10 is still the former writer's; with 9, it is the present
  // holder's.
  const upTo = (last: number) => ({
    emptied: new Map(['lent', 'on no list'].map((mac) => [mac, { writer: 'former', last }])),
  });
  expect(decide('lent', 'sheet', upTo(10))).toMatchObject({ owner: 'former' });
  expect(decide('on no list', 'sheet', upTo(10))).toMatchObject({ owner: 'former' });
  expect(decide('lent', 'sheet', upTo(9))).toMatchObject({ owner: 'pupil' });
});
