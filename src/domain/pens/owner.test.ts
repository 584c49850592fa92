import { ownerOf, type Owners, type WritingState } from './owner';

const owners: Owners = {
  loginUserId: 'teacher',
  macData: { lent: 'pupil', own: 'teacher' },
  studentPages: { hers: 'anna', mine: 'teacher' },
  classPages: { shared: { 34: 'ben', 35: 'carl' }, single: { 34: 'dora' } },
  ownPages: new Set(['self']),
  discernPages: new Set(['number']),
  ignorePages: new Set(['self', 'number', 'red']),
  stuTimeOut: 600,
};
const time = 1000;
const nobody = { lastPoint: 0 };
const marking = { marked: { studentId: 'emil', lastPoint: 400 } };
const unread = { ...marking, isNumberUnread: true };
/** A class that was chosen so long ago. */
const chosen = (classId: string, ago: number) => ({ marked: { classId, lastPoint: time - ago } });

const decide = (mac: string, key: string, given: Partial<WritingState>) =>
  ownerOf({ mac, key, time }, owners, { marked: nobody, isNumberUnread: false, emptied: new Map(), ...given });

test.each<[string, string, string, Partial<WritingState>, owner: string, marked?: string]>([
  ['a student’s pen writes for the student, whoever is marked', 'lent', 'hers', unread, 'pupil', 'emil'],
  ['the user’s pen writes for the marked student', 'own', 'sheet', marking, 'emil', 'emil'],
  [
    'the marked student is forgotten in time',
    'own',
    'sheet',
    { marked: { studentId: 'emil', lastPoint: 399 } },
    'teacher',
  ],
  [
    'who was marked today has no part in what was written before',
    'own',
    'sheet',
    { marked: { studentId: 'emil', lastPoint: 1601 } },
    'teacher',
  ],
  ['a student’s page marks that student', 'own', 'hers', marking, 'anna', 'anna'],
  ['the user’s own page marks nobody', 'own', 'mine', marking, 'teacher'],
  ['a page of one class needs no choice', 'own', 'single', chosen('35', 0), 'dora', 'dora'],
  ['a page of several classes goes by the chosen one', 'own', 'shared', chosen('35', 600), 'carl', 'carl'],
  ['a command is the user’s, and the marking goes on', 'own', 'red', marking, 'teacher', 'emil'],
  ['a number is the user’s, and waits for no other', 'own', 'number', unread, 'teacher', 'emil'],
  ['the user’s own field ends the marking', 'own', 'self', marking, 'teacher'],
])('%s', (_, mac, key, given, ...[owner, marked]) => {
  const decision = decide(mac, key, given);
  expect('owner' in decision && [decision.owner, decision.marked.studentId]).toEqual([owner, marked]);
});

test.each<[string, string, Partial<WritingState>, object]>([
  ['own', 'sheet', unread, { waitsFor: 'number' }],
  ['own', 'self', unread, { waitsFor: 'number' }],
  ['own', 'shared', marking, { waitsFor: 'class', classIds: ['34', '35'] }],
  ['own', 'shared', chosen('36', 0), { waitsFor: 'class', classIds: ['34', '35'] }],
  ['own', 'shared', chosen('35', 601), { waitsFor: 'class', classIds: ['34', '35'] }],
  ['on no list', 'sheet', marking, { waitsFor: 'holder' }],
])('the owner of what the pen "%s" writes on "%s" is not known yet with %j', (mac, key, given, undecided) => {
  expect(decide(mac, key, given)).toEqual(undecided);
});

test('writing for a student keeps the student and the class; the user’s own lets them rest', () => {
  const marked = { studentId: 'emil', classId: '35', lastPoint: 400 };
  expect(decide('own', 'sheet', { marked })).toMatchObject({ marked: { ...marked, lastPoint: time } });
  expect(decide('own', 'mine', { marked })).toMatchObject({ marked: { classId: '35', lastPoint: 400 } });
});

test('a pen is emptied for whoever filled it, and then writes for whoever has it', () => {
  const since = (start: number) => ({
    emptied: new Map(['lent', 'on no list'].map((mac) => [mac, { writer: 'former', since: start }])),
  });
  expect(decide('lent', 'sheet', since(time))).toMatchObject({ owner: 'former' });
  expect(decide('on no list', 'sheet', since(time))).toMatchObject({ owner: 'former' });
  expect(decide('lent', 'sheet', since(time - 1))).toMatchObject({ owner: 'pupil' });
});
