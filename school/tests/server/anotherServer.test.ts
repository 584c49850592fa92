/** @jest-environment node */
import { setTimeout as pause } from 'node:timers/promises';
import { lecturing, marking, type ScreenMessage } from '@/domain/lessons/screen';
import { encodeForm } from '@/domain/text/formCodec';
import { withoutSignatures } from '../../plain/asAnotherWrites';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { openSchool } from '../../server/openSchool';
import { takeFrame } from '../../server/socketDoor';
import { startSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';
import { sessionOf, teacher } from '../sweep/sweep';

/**
 * Four tests call this school directly and look into its db, without a connection. The last one
 * needs real logins and starts a school that listens.
 */
const { school } = openSchool(true);

test('another server writes null for what is absent or empty, and knows a field more', () => {
  // Row a never had size or text and gets them as null because its neighbour b has them; b gets
  // tags from a in the same way. The empty tags turn to null, but 0 and '' stay. The text 'c', the
  // bare [] and the empty list under a paper's name are left alone, and each row object and the
  // whole gain a rowVersion.
  const rows = [{ id: 'a', name: undefined, tags: [] }, { id: 'b', size: 0, text: '' }, 'c', []];
  const byPage = { Paper_A4P_1123: [] };
  expect(JSON.parse(school.textOf({ rows, byPage }))).toEqual({
    rows: [
      { id: 'a', name: null, tags: null, size: null, text: null, rowVersion: 1 },
      { id: 'b', name: null, tags: null, size: 0, text: '', rowVersion: 1 },
      'c',
      [],
    ],
    byPage: { Paper_A4P_1123: [] },
    rowVersion: 1,
  });
});

test('another server signs the address of a file anew each time, and takes it back as it was', () => {
  const photo = { photoUrl: 'http://school/files/a.png', site: 'http://school/site' };
  // One object written twice gives two texts, so such texts can be compared only after
  // withoutSignatures, which must bring back exactly what went in.
  const [one, other] = [school.textOf(photo), school.textOf(photo)];
  expect(one).not.toBe(other);
  expect(JSON.parse(withoutSignatures(one))).toEqual({ ...photo, rowVersion: 1 });
});

test('another server tells of the shared screen in the texts that it got', () => {
  // Numbers go in and texts come out: 3 becomes '3' and the page 7 becomes '7'.
  const told = JSON.parse(school.textOf({ data: { isQbOrQbr: 3, screenStrokeDomains: [{ id: 'a', pageId: 7 }] } }));
  expect(told).toMatchObject({ data: { isQbOrQbr: '3', screenStrokeDomains: [{ id: 'a', pageId: '7' }] } });
});

test('another server leaves people on show until a message names them or stops the screen', () => {
  const fang = teacher('王芳');
  const class35 = classId(organIds.first, 35);
  const id = studentId(organIds.first, 35, 12);
  // Feeds the message in as the form text that a socket would carry, then reads the teacher's
  // screen from the store. The screen is kept between calls, so the three expectations build on
  // each other and must stay in this order.
  const shownAfter = (message: ScreenMessage) => {
    takeFrame(school, sessionOf(fang), encodeForm(message));
    return school.db.screens.get(fang.userId).screenStrokeDomains.map((entry) => entry.id);
  };
  expect(shownAfter(lecturing.cast({}, class35, { id }))).toEqual([id]);
  // This message names no pupil, and the one shown before stays.
  expect(shownAfter(lecturing.showClass({}, class35))).toEqual([id]);
  expect(shownAfter(marking.stopScreen())).toEqual([]);
});

test('another server’s lists show a change of the same login after a moment, and one of somebody else at once', async () => {
  const running = await startSchool({ isAnother: true });
  // The same phone number twice gives one user with two logins, which is the difference that the
  // test is about.
  const signIn = () => new TestDevice(running).signIn('13800000001', organIds.first);
  const own = await signIn();
  const other = await signIn();
  const open = (device: TestDevice) =>
    device.get<{ id: string }[]>('/qbms/openCourseRest/queryOpenCourseDetailV3s', { isOwnQuery: 0, pageSize: 100 });
  const before = (await open(own)).map(({ id }) => id);
  // The answer is not used. This login has to have read its list before the deletion as well, so
  // that both start alike.
  await open(other);
  await own.get('/qbms/openCourseRest/deleteOpenCourses', [{ id: before[0] }]);
  const tells = async (device: TestDevice) => (await open(device)).some(({ id }) => id === before[0]);
  // Right after the deletion the login that made it still gets the record, while the other no
  // longer does. After the pause of 1.1 seconds it is gone for both.
  expect([await tells(own), await tells(other)]).toEqual([true, false]);
  await pause(1100);
  expect(await tells(own)).toBe(false);
  await running.close();
});
