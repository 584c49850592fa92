/** @jest-environment node */
import { marking, ShowType } from '@/domain/lessons/screen';
import { encodeForm } from '@/domain/text/formCodec';
import { socketMethods } from '../../entities/endpoints';
import { takeFrame } from '../../server/socketDoor';
import type { Session } from '../../stores/session';
import {
  familyOf,
  filledWith,
  herThings,
  outsiders,
  recordsAbout,
  runOn,
  sessionOf,
  sweptSchool,
  teacher,
  type Things,
} from './sweep';

/**
 * The tests share this school, so her things are looked up anew before each of them and not kept
 * from the start.
 */
const school = sweptSchool();
const methods = Object.keys(socketMethods);
let things: Things;
let faults: jest.SpyInstance;
beforeEach(() => {
  things = herThings(school);
  // Errors are recorded instead of printed. The tests expect no calls here, so a frame that ends
  // in a logged failure is noticed although takeFrame itself does not throw.
  faults = jest.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

/** What the school tells these devices from now on. */
function listen(...sessions: Session[]) {
  const heard: string[] = [];
  jest.spyOn(school.sockets, 'sendTo').mockImplementation((isReceiver, message) => {
    if (sessions.some(isReceiver)) heard.push(JSON.stringify(message));
    return 1;
  });
  return heard;
}

/** Between them they name her things in every field that a method reads, together and each by itself. */
function messages(): object[] {
  const { her, child, work, question, organClass: classId, page } = things;
  const { pageId, paperType } = page;
  const entries = [{ id: child, name: '陈晨', showType: ShowType.main, pageId, paperType }];
  // The screens name her things one kind at a time. The last one is a full start of a marking for
  // the class, whose student entries are then replaced by the one with his page.
  const screens = [
    { qbId: work.id, isQbOrQbr: 2 },
    { qbtId: question.id },
    { classId },
    { screenStrokeDomains: entries },
    { id: her, ids: [child] },
    { ...marking.start(classId, []).screenDomain, screenStrokeDomains: entries },
  ];
  // Six screens, two sets of strokes and one bare student id make nine messages. The strokes
  // differ by writer: runOn gets 1 for the child and 3 for her.
  return [
    ...screens.map((screenDomain) => ({ screenDomain })),
    ...[child, her].map((userOrStudentId, place) => ({
      strokeV2Form: { userOrStudentId, studentStrokes: [runOn(page, 1 + 2 * place)] },
    })),
    { studentId: child },
  ];
}

/**
 * Sends each message under each method, whether or not the method reads those fields, so nine
 * messages mean nine frames per method.
 */
function sendAll(session: Session, all = messages()) {
  for (const method of methods)
    for (const message of all) takeFrame(school, session, encodeForm({ method, ...message }));
}

/** She ends with 陈晨's page on show in a marking of 35班. */
function startMarking() {
  const adding = messages().map((message) => encodeForm({ method: 'serveraddOwnScreenStudent', ...message }));
  for (const frame of adding) takeFrame(school, sessionOf(teacher('王芳')), frame);
  // Checks that the marking really stands with the child on it. Without that, an outsider who
  // hears and changes nothing would prove nothing.
  expect(school.db.screens.get(things.her).screenStrokeDomains).toMatchObject([{ id: things.child }]);
}

it.each(outsiders)('takes no frame of %s about her class, her work or a child of hers', (_, person) => {
  startMarking();
  const outsider = sessionOf(person(school));
  // Taken after the marking has started, so her own changes are part of the state that has to
  // stay. For the same reason listening begins only afterwards.
  const before = recordsAbout(school, things);
  const heardByThem = listen(sessionOf(teacher('王芳')), sessionOf(familyOf(school, '陈晨')));
  sendAll(outsider);
  // Frames may change the session they arrive on. It must still carry the same person, or an
  // outsider could have taken on another student.
  expect(outsider).toMatchObject(person(school));
  expect(recordsAbout(school, things)).toEqual(before);
  expect([heardByThem, faults.mock.calls]).toEqual([[], []]);
});

describe('while she marks face to face and 陈晨 writes', () => {
  function heardBy(session: Session) {
    // Listening comes before the start of the marking, so what is sent while it begins is heard
    // too. Only the names of the methods are kept, without repeats.
    const heard = listen(session);
    startMarking();
    sendAll(sessionOf(familyOf(school, '陈晨')));
    sendAll(sessionOf(teacher('王芳')));
    return new Set(heard.map((message) => (JSON.parse(message) as { method: string }).method));
  }

  it('his family hears of the screen and the writing', () => {
    const heard = heardBy(sessionOf(familyOf(school, '陈晨')));
    expect([...heard]).toEqual(
      expect.arrayContaining(['clientqueryOwnMonitorScreenMsgs', 'clientqueryNowOneMarkStorke']),
    );
  });

  it.each(outsiders)('%s hears nothing, even with him for the child in use', (_, person) => {
    // The session claims her child as its student although this person does not care for him, so
    // whoever picks the receivers cannot go by that field alone.
    expect(heardBy({ ...sessionOf(person(school)), studentId: things.child })).toEqual(new Set());
  });
});

it('drops malformed frames, and passes on nothing that would break the screens of a class', () => {
  startMarking();
  const session = sessionOf(teacher('王芳'));
  const heard = listen(sessionOf(familyOf(school, '陈晨')), session);
  const entry = { id: things.child, showType: ShowType.main };
  const fields = ['name', 'paperType', 'pageId', 'userType'];
  // One empty message, 36 from four odd values put into the nine usual messages, then two, three
  // and one more with an odd value in a chosen place: 43 for each method.
  sendAll(session, [
    {},
    ...['', '404', { odd: 1 }, [['x']]].flatMap((plain) => messages().map((each) => filledWith(plain, each) as object)),
    ...['text', ['text']].map((odd) => ({ screenDomain: odd, strokeV2Form: odd })),
    ...['text', ['text'], { odd: 1 }].map((odd) => ({ screenDomain: { screenStrokeDomains: odd, ids: odd } })),
    { screenDomain: { periodId: { odd: 1 } } },
  ]);
  for (const field of fields) {
    // Started again for each field, since a frame before may have altered the screen. The entry is
    // in order except for the one field under test, so that field alone decides what happens.
    startMarking();
    sendAll(session, [{ screenDomain: { screenStrokeDomains: [{ ...entry, [field]: { odd: 1 } }] } }]);
  }
  // Raw text that encodeForm would not write: a broken percent sign, a key that reaches for the
  // prototype, and 50,000 nested levels, which would overflow the stack of a parser that calls
  // itself for each level.
  const tails = ['%', '__proto__[odd]=1', `screenDomain${'[odd]'.repeat(50_000)}=1`];
  // The extra method name is a property that plain objects inherit, so it would be found by a
  // lookup that does not ask for own keys.
  for (const method of [...methods, 'constructor'])
    for (const tail of tails) takeFrame(school, session, `method=${method}&${tail}`);
  expect(faults.mock.calls.map(([method, failure]) => `${method} ${failure}`)).toEqual([]);
  // The word odd marks the bad values in these messages, so finding it in something heard means
  // that a bad value was passed on to a device.
  expect(heard.filter((message) => message.includes('odd'))).toEqual([]);
});
