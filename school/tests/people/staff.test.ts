/** @jest-environment node */
import { idOf } from '../../records/database';
import { organIds } from '../../seed/organs';
import { teacherId } from '../../seed/teachers';
import { startSchool, type RunningSchool } from '../../server/startSchool';
import { TestDevice } from '../../testDevice';

/**
 * Checks what a school's administrator can do with its teachers and its invitation code, and what
 * colleagues get to see. Before each test a school is started and the head signs in at the small
 * one. Tests send a form for a teacher from the head's device, then sign in with that teacher's
 * number to see the outcome from the other side. The last two look at lists without a page and at
 * finding a school by its code.
 */
const { open, first, second, small } = organIds;
const updateCode = '/osmdb/organRest/updateOrganInviteCode';
const findSchool = '/osmdb/organRest/queryOrgans';

let school: RunningSchool;
let head: TestDevice;
beforeEach(async () => {
  school = await startSchool();
  head = await new TestDevice(school).signIn('13800000003', small);
});
afterEach(() => school.close());

/**
 * Fits adding a teacher as it is, and changing one once the id of the row is put in.
 */
const formOf = (name: string, mobile: string) => ({
  name,
  mobile,
  sex: 0,
  status: 0,
  subjectIds: ['2'],
  gradeIds: ['107'],
  editionIds: ['201'],
  organRoleDomainList: [{ id: idOf('实验学校 任课老师') }],
});
/**
 * Signs in anew at each call, so it also proves that the number can still sign in. The order of
 * the schools is kept, and the tests compare it.
 */
const schoolsOf = async (mobile: string) => {
  const teacher = await new TestDevice(school).signIn(mobile);
  const organs = await teacher.get<{ organId: string }[]>('/osmdb/userOrganRest/queryUserOwnOrgan');
  return organs.map(({ organId }) => organId);
};

it('gives a new teacher an account, and a known one a second school', async () => {
  await head.get('/osmdb/userRest/addUser', formOf('钱进', '13811112222'));
  expect(await schoolsOf('13811112222')).toEqual([small]);
  // The number is known already, so the other name in the form is ignored: the list below still
  // shows the account's own.
  await head.get('/osmdb/userRest/addUser', formOf('别名', '13800000013'));
  expect(await schoolsOf('13800000013')).toEqual([second, small]);
  // 0013 occurs in 13800000013 but not in 13811112222, which leaves one of the two teachers just
  // added.
  const staff = await head.get<{ userId: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser', {
    userDomain: { mobileLike: '0013' },
  });
  expect(staff).toMatchObject([{ userId: teacherId('高翔'), userDomain: { name: '高翔' }, subjectName: '数学' }]);
  // This teacher is on the staff by now. With another one added in between, the request isn't
  // answered like a repetition but refused.
  expect(await head.post('/osmdb/userRest/addUser', formOf('钱进', '13811112222'))).toMatchObject({ status: 1 });
});

it('lets a teacher who has lost the last school sign in still, to join the next one', async () => {
  const [row] = await head.get<{ id: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser', {
    userDomain: { name: '吴强' },
  });
  await head.get('/osmdb/userOrganRest/deleteUserOrgans', [{ id: row!.id }]);
  // The list isn't empty: the open school takes the place of the lost one, so there is still
  // somewhere to sign in.
  expect(await schoolsOf('13800000004')).toEqual([open]);
});

it('lets the last administrator of a school close no account', async () => {
  // In this request status 1 closes the account, whereas in a reply it means failure.
  const close = (device: TestDevice) => device.post('/osmdb/userRest/updateOwnUser', { status: 1 });
  expect(await close(head)).toMatchObject({ errMsg: expect.stringContaining('您是实验学校唯一的管理员') });
  expect(await schoolsOf('13800000003')).toEqual([small]);
  // The colleague is no administrator, so the same request that the head was refused goes through.
  expect(await close(await new TestDevice(school).signIn('13800000004', small))).toMatchObject({ status: 0 });
});

it('leaves the name of a teacher with another school to herself', async () => {
  // Gives this teacher a second school, which is what the first refusal below depends on. The rows
  // have to be read afterwards, or hers would be missing.
  await head.get('/osmdb/userRest/addUser', formOf('高翔', '13800000013'));
  const rows = await head.get<{ id: string; userId: string }[]>('/osmdb/userOrganRest/queryOrganOwnUser');
  const update = (name: string, form: object) =>
    head.post('/osmdb/userOrganRest/updateUserOrganV2', {
      ...form,
      id: rows.find(({ userId }) => userId === teacherId(name))!.id,
    });
  // The next line sends the same form with the name unchanged and passes, so the new name alone is
  // what was refused. The teacher after that has no second school and can be renamed.
  expect(await update('高翔', formOf('别名', '13800000013'))).toMatchObject({ status: 1 });
  expect(await update('高翔', formOf('高翔', '13800000013'))).toMatchObject({ status: 0 });
  expect(await update('吴强', formOf('吴小强', '13800000004'))).toMatchObject({ status: 0 });
});

it.each([
  ['/osmdb/userOrganRest/queryOrganOwnUser', { userDomain: { mobileLike: '0003' } }],
  ['/osmdb/userRest/queryOrganUsers', { mobiles: ['13800000003'] }],
])('%s gives and searches mobile numbers for administrators only', async (path, search) => {
  const colleague = await new TestDevice(school).signIn('13800000004', small);
  // The reply is searched as text, so the number is noticed in whichever field it might appear.
  const seen = JSON.stringify(await colleague.get(path));
  expect(seen).toContain('周敏');
  expect(seen).not.toContain('13800000003');
  // A search by number finds nothing instead of giving the row without its number, for even that
  // would confirm whose number it is.
  expect(await colleague.get(path, search)).toEqual([]);
  expect(JSON.stringify(await head.get(path, search))).toContain('13800000003');
});

it('gives the whole list to whoever names no page', async () => {
  const teacher = await new TestDevice(school).signIn('13800000001', first);
  await teacher.get('/osmdb/userRest/addUser', formOf('钱进', '13811112222'));
  const { data, total } = await teacher.post('/osmdb/userRest/queryOrganUsers');
  // With more than ten rows, a reply cut to a short first page would differ from the total.
  expect(total).toBeGreaterThan(10);
  expect(data).toHaveLength(total!);
});

it('finds a school by its code while that is good', async () => {
  // The time is given in milliseconds and is a minute ahead unless a test passes another.
  const update = (inviteCode: number, inviteExpireTime = Date.now() + 60_000) =>
    head.post(updateCode, { id: small, inviteCode, inviteExpireTime });
  // 0 would read as 0000, which is refused, and 1234 is taken by the first school, as the end of
  // this test shows.
  expect(await update(0)).toMatchObject({ status: 1, errMsg: expect.stringContaining('0000') });
  expect(await update(1234)).toMatchObject({ status: 1, errMsg: expect.stringContaining('其他学校') });
  await update(123);
  const anybody = new TestDevice(school);
  // The code is saved as the number 123 but searched as text with four digits, so the leading zero
  // has to be filled in.
  expect(await anybody.get(findSchool, { inviteCode: '0123' })).toMatchObject([{ id: small }]);
  expect(await anybody.get(findSchool, { inviteCode: '0000' })).toEqual([]);
  // The same code with an end that passed a millisecond ago finds nothing any more, while the
  // other school's code still works.
  await update(123, Date.now() - 1);
  expect(await anybody.get(findSchool, { inviteCode: '0123' })).toEqual([]);
  expect(await anybody.get(findSchool, { inviteCode: '1234' })).toMatchObject([{ id: first }]);
});
