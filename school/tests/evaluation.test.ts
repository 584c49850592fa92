/** @jest-environment node */
import type { StudentEveryScores, StudentRecordsReport } from '@/domain/evaluation/studentReports';
import type { EvalGroupReport } from '@/domain/evaluation/tables';
import { widthOf } from '../drawings/fonts';
import { scoreCard } from '../drawings/scoreCard';
import { pageHeight } from '../drawings/sheet';
import { mean } from '../plain/numbers';
import { currentWeek } from '../rules/time/terms';
import { classId, studentId } from '../seed/classes';
import { evalSectionId } from '../seed/evaluation';
import { organIds } from '../seed/organs';
import { day, forbidden, seededSchool } from './cycleFixture';

const school = seededSchool();
/**
 * Spread into the requests below. Tests that need someone else's data override one of the two ids.
 */
const chenChen = { classId: classId(organIds.first, 35), studentId: studentId(organIds.first, 35, 7) };
const evalId = evalSectionId('品德修养');
const history = '/qbms/studentRecordRest/queryHistoryOneClassStudentRecordsReports';
const everyDate = '/xqdb/studentEvalReport/studentEveryDateData';

afterEach(() => jest.restoreAllMocks());

// The times have no zone and are read as local time. The third row is the first day of the term
// that the first row lies in: from 27 July to 26 December are 152 days, which is 21 full weeks and
// 5 days, so that day falls in week 22. The second row starts one second into its day, to catch a
// border that is off by a little.
test.each([
  ['in mid-term', '2026-12-26T12:00', 22],
  ['on the first day of a term', '2027-02-01T00:00:01', 1],
  ['on a first day that lies in July', '2026-07-27T08:00', 1],
])('tables, groups and a student’s series agree for a week, %s', async (_, now, week) => {
  // The school runs in this process, so the mock moves its clock along with that of the test. It
  // has to come before the sign-in, or the token would be issued at another time than it is used.
  jest.spyOn(Date, 'now').mockReturnValue(new Date(now).getTime());
  const teacher = await school.teacher();
  expect(await teacher.get('/xqdb/evalReport/getWeekOfTerm')).toBe(week);
  // The rows of such a table are pairs of a name and a score.
  const table = async (name: string, asked: object) =>
    (await teacher.get<{ datas: [string, number][] }>(`/xqdb/evalReport/${name}`, { ...asked, week })).datas;
  const students = await table('queryClassReport', { ...chenChen, orderType: 1, scoreType: 1 });
  const own = students.find(([name]) => name === '陈晨')![1];
  const ofClass = (await table('queryGradeReport', { gradeId: '109' })).find(([name]) => name === '35班')![1];
  // One decimal lets the two differ by less than 0.05, which leaves room for rounding.
  expect(mean(students.map(([, score]) => score))).toBeCloseTo(ofClass, 1);

  const groups = await teacher.get<EvalGroupReport[]>('/xqdb/evalReport/queryGroupReport', {
    ...chenChen,
    evalId,
    week,
    scoreType: 2,
  });
  expect(groups.map(({ student }) => student)).toContainEqual({ name: '陈晨', evalScore: { score: own } });
  // A member without a score would become NaN here and fail the comparison, so this also shows
  // that everyone in the groups has one.
  expect(mean(groups.map(({ evalScore }) => Number(evalScore?.score)))).toBeCloseTo(ofClass, 1);

  // The second week is still to come. `toMatchObject` wants arrays of equal length, so the single
  // entries expected below also say that a future week brings no score.
  const evalWeeks = [currentWeek(), currentWeek(Date.now() + 7 * day)];
  expect(
    await teacher.get('/xqdb/studentEvalReport/studentEveryWeekData', { ...chenChen, evalId, evalWeeks }),
  ).toMatchObject({
    studentEveryScores: [{ score: own, evalWeek: { week } }],
    avgEveryScores: [{ score: ofClass }],
  });
});

test('a history has the periods that lie wholly inside its bounds, and a family only its child’s row', async () => {
  const family = await school.family();
  // The bounds run from the start of the week three weeks ago to one day past the end of the week
  // after it. That last day begins a third week, which must be left out because it isn't covered
  // whole: two reports remain.
  const { beginTime } = currentWeek(Date.now() - 21 * day);
  const asked = { ...chenChen, subjectId: '2', beginTime, endTime: currentWeek(Date.now() - 14 * day).endTime + day };
  const { reports } = await family.get<{ reports: StudentRecordsReport[] }>(history, { ...asked, reportType: 2 });
  expect(reports).toMatchObject([{ beginTime }, {}]);
  // One row for each of the two periods, both the child's own, although the request names the
  // whole class as well.
  expect(reports.flatMap(({ studentJsons }) => studentJsons?.map((row) => row.studentId))).toEqual([
    chenChen.studentId,
    chenChen.studentId,
  ]);
});

test('students who raise a hand equally often rank equally', async () => {
  const teacher = await school.teacher();
  const now = Date.now();
  // Between this moment eight days ago and now lie seven whole days, with a part of a day at
  // either end. This is why more than six reports are expected below.
  const asked = { classId: chenChen.classId, subjectId: '2', beginTime: now - 8 * day, endTime: now, reportType: 1 };
  const { reports } = await teacher.get<{ reports: StudentRecordsReport[] }>(history, asked);
  expect(reports.length).toBeGreaterThan(6);
  for (const { studentJsons } of reports) {
    const raised = studentJsons!.map(({ raiseCount }) => Number(raiseCount));
    // A student is in the top ten if the count is above 0 and fewer than ten others have a higher
    // one. With nine students at 5 and four at 3, each of the four has nine above, so all thirteen
    // are marked; those at 0 are not, however few have raised a hand.
    expect(studentJsons!.map(({ raiseTop10Count }) => raiseTop10Count)).toEqual(
      raised.map((count) => Number(count > 0 && raised.filter((other) => other > count).length < 10)),
    );
  }
});

test('what is not the caller’s, and periods that can not be, are refused', async () => {
  const family = await school.family();
  const colleague = await school.teacher('刘洋');
  const now = Date.now();
  // Accepted as it stands for the family; the bodies below each change it in one respect or more.
  const series = { ...chenChen, evalId, dates: [now - day, now] };
  const classmate = { ...series, studentId: studentId(organIds.first, 35, 8) };
  // The student stays the family's own child, so for the family only the class is wrong.
  const otherClass = { ...series, classId: classId(organIds.first, 33), date: now };
  // The first rows ask for what belongs to others and get `forbidden`. Those with 200400 ask for
  // something that doesn't fit: a section of another school, dates in reverse order, a span of 401
  // days, a history from the year 1970 on. In the last row the class is not forbidden to this
  // teacher, but the body has no `date`. The path is compared along with the code, so a failure
  // names its call.
  for (const [device, path, body, errCode] of [
    [family, everyDate, classmate, forbidden],
    [family, everyDate, otherClass, forbidden],
    [family, history, otherClass, forbidden],
    [colleague, '/xqdb/evalReport/queryClassReport', otherClass, forbidden],
    [colleague, '/xqdb/student/queryClassStudents', otherClass, forbidden],
    [colleague, '/xqdb/evalGroup/queryEvalGroupedClasses', { ids: [otherClass.classId] }, forbidden],
    [colleague, '/qbms/bbbRest/classEvalHwToMask', { ...otherClass, evalFrequency: 1, evalHwType: 81 }, forbidden],
    [family, everyDate, { ...series, evalId: evalSectionId('品德修养', organIds.second) }, 200400],
    [family, everyDate, { ...series, dates: [now, now - day] }, 200400],
    [family, everyDate, { ...series, dates: [now - 401 * day, now] }, 200400],
    [family, history, { ...chenChen, beginTime: 0, endTime: now, reportType: 1 }, 200400],
    [
      colleague,
      '/qbms/bbbRest/classEvalHwToMask',
      { classId: classId(organIds.first, 34), evalFrequency: 1, evalHwType: 81 },
      200400,
    ],
  ] as const)
    expect([path, (await device.post(path, body)).errCode]).toEqual([path, errCode]);
  // Days to come are no error: the series is just empty.
  const future = await family.get<StudentEveryScores>(everyDate, { ...series, dates: [now + 2 * day, now + 3 * day] });
  expect(future.studentEveryScores).toEqual([]);
});

test('a form has a row for each member of a large group, and room for a long name', () => {
  const name = '阿依古丽·买买提江·吐尔逊';
  // Twelve members, with the long name in the second row, away from the edges of the list.
  const members = ['冯瑞霖', name, ...Array<string>(10).fill('李娜')];
  const { texts, paths } = scoreCard('按周加分卡', '第1组', members, ['品德修养', '学业表现', '身心健康', '艺术素养']);
  const [table] = paths;
  // Finds the vertical lines that start at the top edge of the table. Their x counts from the
  // table's own, which is added to compare them with the texts. The first two bound the column of
  // names.
  const [left, right] = [...table!.path.matchAll(/M([\d.]+) 0V/g)].map(([, x]) => table!.x + Number(x));
  const long = texts.find(({ text }) => text === name)!;
  expect(long.x).toBeGreaterThan(left!);
  // The width is measured in the size that the form chose for this name, so a smaller size is a
  // valid way to make it fit.
  expect(long.x + widthOf(name, long.size)).toBeLessThan(right!);
  // The lowest text of all, so no row may run into the last 100 units of the page.
  expect(Math.max(...texts.map(({ y }) => y))).toBeLessThan(pageHeight - 100);
});
