/*
 * Pins down the rules of the research management screens with small hand-made records: filters,
 * the data board, spot-check favourites, the figures of appraisals, dates and file names. Each
 * test calls the functions directly and shares no state with the others; only `named` is a common
 * helper. The expected values mostly sit on edge cases, such as ties, zeros and missing fields.
 */
import { monthAfter } from '@/domain/time/dayRange';
import { boardColumns, boardRows } from './board';
import { localCopyOf } from './links';
import { favoriteChanges, filterLists, pillText } from './managementFilters';
import { appraisalSummary, listenersFigures } from './summaries';

const named = (...names: string[]) => names.map((name) => ({ id: name, name }));

// The second row shows that a limit on subjects alone changes nothing here: the grades decide
// whether "全部" heads both lists, and the pill reads the first entry of each.
test.each([
  [[], [], '年级/学科', false],
  [[], ['历史'], '年级/学科', false],
  [['九年级'], [], '九年级语文', true],
  [['九年级'], ['历史'], '九年级历史', true],
])('a set of the grades %j and the subjects %j begins on %s', (grades, subjects, text, hideClear) => {
  const lists = filterLists(
    { gradeDomains: named(...grades), subjectDomains: named(...subjects) },
    named('七年级'),
    named('语文'),
  );
  expect([pillText(lists.totalGrades[0], lists.totalSubjects[0]), lists.hideClear]).toEqual([text, hideClear]);
});

test("the board has a column for a school's own kind, and equal values keep their order", () => {
  const kind = (totalCount: number) => ({ name: '研修', totalCount });
  // The maps merge into the kinds 1 and 7. Integer-like keys are walked in ascending order, so
  // "公开课" comes before "研修" although the last map names it second.
  const users: Parameters<typeof boardColumns>[0] = [
    { tempName: '甲', openCount: 1, userOcTypeMap: { 7: kind(2) } },
    { tempName: '乙' },
    { tempName: '丙', openCount: 0, userOcTypeMap: { 7: kind(2), 1: kind(1) } },
  ];
  expect(boardColumns(users).map(({ title }) => title)).toEqual(['姓名', '学科', '年级', '公开课', '研修']);
  // Column 4 holds 2, 0 and 2. Larger comes first unless the column is in `rising`, and the tied 甲
  // and 丙 stay as they came.
  expect(boardRows(users, { selected: 4, rising: [] }).map(([name]) => name)).toEqual(['甲', '丙', '乙']);
  // A missing built-in count shows as blank, a missing count of the school's own kind as 0.
  expect(boardRows(users, { selected: 4, rising: [4] })[0]).toEqual(['乙', '', '', '', 0]);
});

test('only the difference of the spot-check teachers is sent', () => {
  const tile = (id: string) => ({ id, userId: `user ${id}`, organId: '' });
  const favorite = (id: string) => ({
    id: `favorite ${id}`,
    favoriteUserDomain: { id: `user ${id}`, name: '' },
    favoriteOrganId: '',
    favoriteType: 1,
    favoriteId: '',
    ocType: 1,
  });
  // The favourite "hidden" belongs to no tile shown before, so it must survive although it isn't
  // ticked. Each tile b is a separate object, so comparing by identity would wrongly remove its
  // favourite.
  expect(favoriteChanges(['a', 'b'].map(tile), ['c', 'b'].map(tile), ['a', 'b', 'hidden'].map(favorite))).toEqual({
    add: [tile('c')],
    remove: [{ id: 'favorite a' }],
  });
});

test('a listener counts once, with the latest points that she gave', () => {
  // User, time and points. The newest row of a has no points, so her 90 counts, not the older 60;
  // the 0 of c is no score. The mean of 90 and 85 is 87.5, expected as 87.
  const rows: [string, number, number?][] = [
    ['a', 3],
    ['a', 2, 90],
    ['a', 1, 60],
    ['b', 1, 85],
    ['c', 1, 0],
  ];
  const observations = rows.map(([userId, createTime, ocScore]) => ({ userId, createTime, ocScore }));
  expect(listenersFigures(observations)).toEqual({ listeners: 3, scored: 2, average: 87 });
});

test('a score of 0 and a word outside the scale count in no figure', () => {
  expect(
    appraisalSummary([
      { allScore: 80, allLevel: 'A' },
      { allScore: 90, allLevel: '丙' },
      { allScore: 0, allLevel: '好' },
    ]),
  ).toEqual({
    scores: { count: 2, average: '85.0' },
    levels: { count: 2, highest: '丙', lowest: 'A' },
  });
  // The mean 90.05 is stored slightly below that value in binary, so a plain `toFixed(1)` would
  // give 90.0.
  expect(appraisalSummary([{ allScore: 90 }, { allScore: 90.1 }]).scores.average).toBe('90.1');
});

// February 2026 has 28 days; simply raising the month would roll over to 3 March. The hour must
// stay.
test('a month after 31 January is the end of February', () =>
  expect(monthAfter(new Date(2026, 0, 31, 10).getTime())).toBe(new Date(2026, 1, 28, 10).getTime()));

// The slash in the name becomes an underscore, so the path can't climb out of folder 7. The ending
// comes from the address without its query, whose "1.5" also has a dot.
test("a file's copy stays in its own folder", () =>
  expect(
    localCopyOf({ id: '7', type: 9, openCourseId: '', name: '../教案', relaUrl: 'https://school/a.pdf?Expires=1.5' }),
  ).toBe('7/.._教案.pdf'));
