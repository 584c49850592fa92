/** @jest-environment node */
import type { BTHwDetail, OpenCourseReportUser, UserOcSum } from '@/domain/research/management';
import { idOf } from '../../records/database';
import { organIds } from '../../seed/organs';
import { recordId } from '../../seed/research/records';
import { teacherId } from '../../seed/teachers';
import type { TestDevice } from '../../testDevice';
import { forbidden, seededSchool } from '../cycleFixture';

/**
 * teacher(name) promises a signed-in device, so a test awaits it once and keeps it where the same
 * person calls several times.
 */
const { teacher } = seededSchool();
const { first, second } = organIds;

const tilesPath = '/qbms/userOcSumRest/queryOwnUserOcSumDetails';
const boardPath = '/qbms/openCourseRest/openCourseReport';
const removeTiles = '/qbms/userOcSumRest/deleteUserOcSums';
const addTask = '/qbms/kbSetRest/addKbSet';
const favorites = (call: string) => `/qbms/userOcFavoriteRest/${call}`;
const archive = '/qbms/strokeFileRest/cleanOneUserQbStrokeFiles';

/**
 * Gives undefined when the manager's list has no tile of that name, which the removal test below
 * relies on to tell a removed tile from one that came back.
 */
const tileOf = async (manager: TestDevice, name: string) =>
  (await manager.get<UserOcSum[]>(tilesPath, { type: 2, organId: first })).find(({ tempName }) => tempName === name);
/**
 * The base that the refused cases spread and change in one field, so that what differs between two
 * rows is what the refusal hangs on.
 */
const task = { type: 3, sgOrganId: first, userId: teacherId('刘洋'), gradeIds: ['108'], subjectIds: ['1'] };
const appraisal = { openCourseId: recordId('《岳阳楼记》教学设计'), appraiserId: teacherId('王芳'), classify: 2 };
const favorite = { favoriteOrganId: first, favoriteId: teacherId('孙国平'), ocType: 2 };

// The name column takes its type from teacher's own parameter and follows it if that changes. Rows
// are chosen against calls that succeed further down: 王芳 is refused the board of the second organ
// but reads that of the first, and 赵雪梅 is refused the very favourite that 王芳 may add.
test.each<[Parameters<typeof teacher>[0], string, object]>([
  ['孙国平', tilesPath, { type: 2, organId: first }],
  ['孙国平', boardPath, { userOrganId: first }],
  ['王芳', boardPath, { userOrganId: second }],
  ['王芳', '/qbms/userScoreItemRest/queryOneOcUserScoreItemDetails', appraisal],
  ['赵雪梅', favorites('addUserOcFavorites'), [favorite]],
  ['王芳', addTask, task],
  ['陈立新', addTask, { ...task, userId: teacherId('陈立新') }],
  ['陈立新', addTask, { ...task, userId: teacherId('吴强') }],
  ['陈立新', '/qbms/kbSetRest/deleteKbSets', [{ id: idOf('set 陈立新') }]],
])('%s is refused %s', async (name, path, body) => {
  // post hands back the whole reply with its errCode, while get hands back the data alone; so
  // refusals are asked for with post throughout.
  expect((await (await teacher(name)).post(path, body)).errCode).toBe(forbidden);
});

test('a task without grades, which would be one without limit, is refused', async () => {
  // Compares the message and not the code, which shows that the empty list itself is the reason
  // for the refusal.
  expect((await (await teacher('陈立新')).post(addTask, { ...task, gradeIds: [] })).errMsg).toBe('请选择年级');
});

test('a tile counts for each manager apart, and returns with the next record once it is removed', async () => {
  const administrator = await teacher('王芳');
  const assigner = await teacher('陈立新');
  const owner = await teacher('孙国平');
  // The id is kept because the tile has to return under the same one after its removal.
  const { id } = (await tileOf(administrator, '孙国平'))!;
  // Only 王芳 makes this call. After one more record she therefore reads a count of 1, while 陈立新,
  // who never made it, reads 3 on the same tile.
  await administrator.get('/qbms/userCheckOcRest/addOrUpdateUserCheckOc', { userOcSumId: id });
  // Tried while the tile still exists, so the refusal is about the person and not about a missing
  // tile.
  expect((await administrator.post(removeTiles, [{ id }])).errCode).toBe(forbidden);
  await assigner.get(removeTiles, [{ id }]);
  expect(await tileOf(administrator, '孙国平')).toBeUndefined();

  await owner.get('/qbms/openCourseRest/addOpenCourseV3', { type: 2, name: '新的听课' });
  expect(await tileOf(administrator, '孙国平')).toMatchObject({ id, userCheckOcDomain: { checkCount: 1 } });
  expect(await tileOf(assigner, '孙国平')).toMatchObject({ id, userCheckOcDomain: { checkCount: 3 } });
});

test("a favourite is its maker's, and is kept once", async () => {
  const maker = await teacher('王芳');
  const other = await teacher('陈立新');
  // The two entries differ only in the userId that the second one names. Both go to whoever is
  // signed in: 王芳 ends with a single favourite, and 陈立新 with none.
  await maker.get(favorites('addUserOcFavorites'), [favorite, { ...favorite, userId: teacherId('陈立新') }]);
  expect(await maker.get(favorites('queryUserOcFavoriteDetails'), favorite)).toHaveLength(1);
  expect(await other.get(favorites('queryUserOcFavoriteDetails'), favorite)).toEqual([]);
});

test('the board has every teacher, and counts a quality record once', async () => {
  const { users } = await (
    await teacher('王芳')
  ).get<{ users: OpenCourseReportUser[] }>(boardPath, { userOrganId: first });
  const rowOf = (name: string) => users.find(({ tempName }) => tempName === name);
  // A teacher bound to no grade or subject still has a row, with 未绑定 in place of the names and a
  // total of 0 instead of a missing entry.
  expect(rowOf('郑凯')).toMatchObject({
    gradeName: '未绑定',
    subjectName: '未绑定',
    userOcTypeMap: { 7: { totalCount: 0 } },
  });
  expect(rowOf('林晓燕')).toMatchObject({
    gradeName: '七年级、八年级',
    listenCount: 1,
    listenOutCount: 1,
    listenShareCount: 1,
  });
});

test('only the owner archives a notebook, one at a time, into its history', async () => {
  const owner = await teacher('孙国平');
  const [{ hwId: qbId, userOrStudentId }] = await owner.get<[BTHwDetail]>('/qbms/userHwRest/queryOwnBTHwDetails', {
    hwType: 12,
  });
  // The refused call comes before the owner's, while there is still something to archive.
  expect((await (await teacher('王芳')).post(archive, { qbId, userOrStudentId })).errCode).toBe(forbidden);
  await owner.get(archive, { qbId, userOrStudentId });
  expect((await owner.post(archive, { qbId, userOrStudentId })).errCode).toBe(2060999);
  // An array in toMatchObject must match in length too, so this also proves that neither the
  // refused call nor the repeated one left an entry in the history.
  expect(await owner.get('/qbms/strokeFileRecordRest/queryOwnStrokeFileRecords', { qbId })).toMatchObject([
    { cleanType: 1 },
  ]);
  expect(await owner.get('/qbms/strokeFileRest/cleanOneUserQbProgress', { progressKey: '0' })).toMatchObject({
    currentStep: 99,
  });
});
