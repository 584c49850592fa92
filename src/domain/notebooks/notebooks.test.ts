/*
 * Runs the folder rows, the press rule and the replay bar as plain functions over small tables of
 * cases. The folder tests share the fixtures below and only read them, so their order doesn't
 * matter. The headers are compared as literal text, so a new wording in the code has to be
 * repeated here.
 */
import { notebookPressRule } from './controls';
import { destinationOf, handwritingRows, managerRows, moveTargets, type userHwcDomain } from './folder';
import { idleReplay, replayAfter, type ReplayEvent } from './replayBar';

/**
 * By default neither system nor gathering, since both flags say yes with 0.
 */
const folder = (id: string, hwcType = 1, isSyncStudent = 1): userHwcDomain => ({
  id,
  hwcId: id,
  hwcType,
  isSyncStudent,
});
/**
 * Also flagged as gathering, so a teacher's route shows that the system check comes first.
 */
const system = folder('system', 0, 0);
const gathering = folder('gathering', 1, 0);
const own = folder('own');
const notebook = { id: 'notebook', hwId: 'book', name: '备课本', isFavorite: 1, isSyncStudent: 0 };
const lists = { userHwcDomainSyncs: [system, gathering], userHwcDomains: [own] };

test.each([
  [lists, ['作业夹', undefined, '文件夹', '文档']],
  [{ userHwcDomains: [own] }, ['文件夹', '文档']],
  [{}, ['文档']],
])('only a section with rows has a header', (folders, headers) => {
  expect(handwritingRows(folders, [notebook]).map(({ header }) => header)).toEqual(headers);
});

test.each([
  [true, 'SyncStudentDetail', [own]],
  [false, 'BookList', [gathering, own]],
])('a gathering folder is a table for a teacher and a place for a student', (isTeacher, route, targets) => {
  const routes = handwritingRows(lists, [notebook]).map((row, index) => destinationOf(row, index, isTeacher)[0]);
  expect(routes).toEqual(['SystemBookList', route, 'BookList', 'BookDetail']);
  expect(moveTargets(lists, isTeacher)).toEqual(targets);
});

test.each([
  [5, 1, 'add'],
  [6, 0, undefined],
  [7, 0, undefined],
])('with %i folders shown %i may be added', (count, places, action) => {
  const rows = managerRows({ userHwcDomainShows: Array(count).fill(gathering), userHwcDomains: [system, own] });
  expect(rows[count]?.header).toBe(`可添加功能（还可添加${places}个）`);
  // From the last shown folder on: `gathering` can be removed, `system` never has an action, `own`
  // can be added only while places are left.
  expect(rows.slice(count - 1).map((row) => row.action)).toEqual(['remove', undefined, action]);
});

test.each([
  [200, 400, false, 'hide'],
  [200, 400, true, 'show'],
  [60, 400, false, 'show'],
  [200, 730, false, 'show'],
])('a press at %i, %i', (x, y, isHidden, effect) => {
  // The edges belong to the border: x = 60 isn't central, nor is y = 730, past 800 - 80 = 720.
  expect(notebookPressRule({ x, y, isHidden, width: 390, height: 800 })).toBe(effect);
});

test('the replay bar follows once a second, and keeps only its speed past the end', () => {
  const at = (time: number): ReplayEvent => ({ is: 'progress', cur: time, total: 3000, time });
  const after = (...events: ReplayEvent[]) => events.reduce(replayAfter, idleReplay);
  const begun: ReplayEvent[] = [{ is: 'playing' }, { is: 'speed', speed: 5 }, at(30), at(1030)];
  // 1030 comes just 1000 after 30 and is ignored, so 30 / 3000 still shows as 1.
  expect(after(...begun).progress?.percent).toBe(1);
  expect(after(...begun, at(2000)).progress?.percent).toBe(67);
  expect(after(...begun, { is: 'ended' }, at(2000))).toEqual({ status: 'idle', speed: 5 });
});
