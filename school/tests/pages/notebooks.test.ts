/** @jest-environment node */
import { folderName, type FolderLists, type GatheredStudent, type userHwcDomain } from '@/domain/notebooks/folder';
import type { StrokeFileRecord, userHwDomain } from '@/domain/notebooks/notebook';
import type { StrokeForm } from '@/domain/pens/stroke';
import { bookId } from '../../seed/books';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import type { TestDevice } from '../../testDevice';
import { clearing, forbidden, pagesOf, seededSchool, strokeOn } from '../cycleFixture';

const { teacher, family } = seededSchool();
const child = studentId(organIds.first, 35, 7);
const createPath = '/qbms/handwritingClassifyRest/addOwnHandwritingClassify';
const updatePath = '/qbms/userHwcRest/updateOwnUserHwc';
const movePath = '/qbms/userHwRest/moveUserHwsToHwc';
const gatheredPath = '/qbms/userHwRest/queryUserHwDetails';

/**
 * Puts the synced folders before the others. A folder that is in either list can then be found by
 * its name.
 */
async function foldersOf(device: TestDevice, subjectId?: string) {
  const lists = await device.get<FolderLists>('/qbms/userHwcRest/queryOwnUserHwcDetails', { subjectId });
  return [...lists.userHwcDomainSyncs!, ...lists.userHwcDomains!];
}
const named = (folders: userHwcDomain[], name: string) => folders.find((folder) => folderName(folder) === name)!;
const looseOf = (device: TestDevice) =>
  device.get<userHwDomain[]>('/qbms/userHwRest/queryOwnUserHwDetails', { isHwc: 1 });
/**
 * Goes through get, which gives the new folder itself; the tests of refusals use post, whose reply
 * keeps status and errCode.
 */
const create = (device: TestDevice, name: string) => device.get<userHwcDomain>(createPath, { name, isSyncStudent: 1 });

test('bad names, a seventh home folder and changes of a system folder are refused', async () => {
  const wang = await teacher();
  // A blank name, one of 31 characters and one that is refused although its form is fine.
  for (const name of [' ', '长'.repeat(31), '教学资料'])
    expect((await wang.post(createPath, { name, isSyncStudent: 1 })).status).toBe(1);
  expect((await (await family()).post(createPath, { name: '搜集', isSyncStudent: 0 })).errCode).toBe(forbidden);
  const states = [];
  // Creating a folder succeeds each time; showing it is what has a limit. Going by the test's
  // title, four are shown at the start, so the first two make six and the third would be the
  // seventh.
  for (const name of ['一', '二', '三'])
    states.push((await wang.post(updatePath, { id: (await create(wang, name)).id, isShow: 0 })).status);
  expect(states).toEqual([0, 0, 1]);
  const { id } = named(await foldersOf(wang), '教辅');
  expect((await wang.post(updatePath, { id, isShow: 1 })).errCode).toBe(forbidden);
  expect((await wang.post(movePath, { ids: [(await looseOf(wang))[0]!.id], moveToUserHwcId: id })).status).toBe(1);
});

test("a list with another owner's notebook changes nothing", async () => {
  const wang = await teacher();
  const parent = await family();
  // Her own notebook comes first, so handling the list entry by entry would already have deleted
  // it before reaching the other owner's.
  const entries = [...(await looseOf(wang)), ...(await looseOf(parent))].map(({ id }) => ({ id }));
  expect((await wang.post('/qbms/userHwRest/deleteUserHws', entries)).errCode).toBe(forbidden);
  expect([...(await looseOf(wang)), ...(await looseOf(parent))]).toHaveLength(2);
});

test('a gathering folder opens only what was moved there, only to its teacher, and follows hers', async () => {
  const wang = await teacher();
  const parent = await family();
  const { id } = named(await foldersOf(wang), '数学课堂练习');
  const ids = (await looseOf(parent)).map((notebook) => notebook.id);
  // The family's own folder has the same name as the teacher's. With the notebook in it the
  // teacher is still refused, so the name alone opens nothing.
  const twin = await create(parent, '数学课堂练习');
  await parent.get(movePath, { ids, moveToUserHwcId: twin.id });
  expect((await wang.post(gatheredPath, { userHwcId: twin.id, userOrStudentId: child })).errCode).toBe(forbidden);

  const { baseReports } = await wang.get<{ baseReports: GatheredStudent[] }>(
    '/qbms/bbbRest/queryOwnOneHwcClassBbbStudents',
    { id, ctchClassId: classId(organIds.first, 35) },
  );
  // The child's row carries the id of the folder on the family's side. It has no updateTime, as
  // nothing has been moved there yet.
  const { userHwcId, updateTime } = baseReports.find((row) => row.id === child)!;
  expect(updateTime).toBeUndefined();
  // The same notebook now moves from the twin to the gathering folder, and that move opens it to
  // the teacher.
  await parent.get(movePath, { ids, moveToUserHwcId: userHwcId });
  const question = { userHwcId, userOrStudentId: child };
  expect(await wang.get(gatheredPath, question)).toMatchObject([{ name: '数学练习本' }]);
  expect((await (await teacher('刘洋')).post(gatheredPath, question)).errCode).toBe(forbidden);

  await wang.get(updatePath, { id, name: '随堂练' });
  // The new name reaches the family's folder, which keeps its id, so the notebook inside stays
  // where it is.
  expect(named(await foldersOf(parent, '2'), '随堂练').id).toBe(userHwcId);
  await wang.get('/qbms/userHwcRest/deleteOwnOneUserHwc', { id });
  expect(await foldersOf(parent, '2')).toHaveLength(4);
  // Deleting the teacher's folder takes the family's away as well, but the notebook returns to the
  // loose ones and is not lost.
  expect(await looseOf(parent)).toHaveLength(1);
});

test('a deleted notebook comes back with the next stroke, and each record of a clear keeps its own for its owner', async () => {
  const parent = await family();
  const qbId = bookId('数学练习本');
  const pages = await pagesOf(parent, qbId);
  const page = pages[0]!;
  const clear = (asked: typeof pages) =>
    parent.get('/qbms/strokeFileRest/cleanStrokeFileV3', { ...clearing(asked, child), isHistory: true });
  await clear(pages);
  // The pages are empty by now, so this second clear leaves no record: the list below has two
  // records after three clears.
  await clear(pages);
  await parent.get('/qbms/userHwRest/deleteUserHws', await looseOf(parent));
  expect(await looseOf(parent)).toEqual([]);
  await parent.get('/qbms/strokeRest/addStudentStrokes', strokeOn(page, child));
  // The single stroke is enough to bring the notebook back, marked as not cleaned.
  expect(await looseOf(parent)).toMatchObject([{ hwId: qbId, isClean: 0 }]);
  // Asks for two pages, but just the first has a stroke, and so the record names page 1 alone.
  await clear(pages.slice(0, 2));

  const records = await parent.get<StrokeFileRecord[]>('/qbms/strokeFileRecordRest/queryOwnStrokeFileRecords', {
    qbId,
  });
  expect(records.map(({ cleanMsg }) => cleanMsg)).toEqual(['第1页', '全部页面']);
  // Records come newest first. The record's id goes into the address, while the question about the
  // page is the same for both.
  const [later, earlier] = records.map(({ id }) => `/qbms/strokeRest/queryComplexStrokeV3s?recordId=${id}`);
  const question = { userId: child, pageId: page.pageId, pageTypeInt: page.paperTypeInt, isQueryHistory: 0 };
  // The later record holds the one new stroke and the earlier one the strokes from before, so
  // clearing the same page again has not overwritten them.
  expect((await parent.get<StrokeForm>(later!, question)).studentStrokes).toHaveLength(1);
  expect((await parent.get<StrokeForm>(earlier!, question)).studentStrokes.length).toBeGreaterThan(10);
  const wang = await teacher();
  // The child's teacher may neither read a record nor delete the list of them.
  expect((await wang.post(later!, question)).errCode).toBe(forbidden);
  expect((await wang.post('/qbms/strokeFileRecordRest/deleteStrokeFileRecords', records)).errCode).toBe(forbidden);
});
