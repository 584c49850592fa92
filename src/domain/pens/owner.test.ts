import { ownerOf, type Marking, type Owners } from './owner';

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
const marking = { marked: { studentId: 'emil', lastPoint: 400 } };
const unread = { ...marking, isNumberUnread: true };

test.each<[string, string, string, Partial<Marking>, owner: string, marked?: string]>([
  ['a pen that no list names writes for the user', 'new', 'sheet', {}, 'teacher'],
  ['a student’s pen writes for the student, whoever is marked', 'lent', 'hers', unread, 'pupil', 'emil'],
  ['the user’s pen writes for the marked student', 'own', 'sheet', marking, 'emil', 'emil'],
  [
    'the marked student is forgotten in time',
    'own',
    'sheet',
    { marked: { studentId: 'emil', lastPoint: 399 } },
    'teacher',
  ],
  ['a student’s page marks that student', 'own', 'hers', marking, 'anna', 'anna'],
  ['the user’s own page marks nobody', 'own', 'mine', marking, 'teacher'],
  ['a page of one class needs no choice', 'own', 'single', { classId: '35' }, 'dora', 'dora'],
  ['a page of several classes goes by the chosen one', 'own', 'shared', { classId: '35' }, 'carl', 'carl'],
  ['a command is the user’s, and the marking goes on', 'own', 'red', marking, 'teacher', 'emil'],
  ['a number is the user’s, and waits for no other', 'own', 'number', unread, 'teacher', 'emil'],
  ['the user’s own field ends the marking', 'own', 'self', marking, 'teacher'],
])('%s', (_, mac, key, given, ...[owner, marked]) => {
  const decision = ownerOf({ mac, key, time }, owners, { classId: '', isNumberUnread: false, ...given });
  expect('owner' in decision && [decision.owner, decision.marked?.studentId]).toEqual([owner, marked]);
});

test.each<[string, Partial<Marking>, object]>([
  ['sheet', unread, { waitsFor: 'number' }],
  ['self', unread, { waitsFor: 'number' }],
  ['shared', marking, { waitsFor: 'class', classIds: ['34', '35'] }],
  ['shared', { classId: '36' }, { waitsFor: 'class', classIds: ['34', '35'] }],
])('the owner of a point on "%s" is not known yet with %j', (key, given, undecided) => {
  expect(ownerOf({ mac: 'own', key, time }, owners, { classId: '', isNumberUnread: false, ...given })).toEqual(
    undecided,
  );
});

test('writing keeps the student marked', () => {
  const decision = ownerOf({ mac: 'own', key: 'sheet', time }, owners, {
    ...unread,
    classId: '',
    isNumberUnread: false,
  });
  expect(decision).toMatchObject({ marked: { lastPoint: time } });
});
