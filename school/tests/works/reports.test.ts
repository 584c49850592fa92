/** @jest-environment node */
import { Check } from '@/domain/marking/students';
import { undecided } from '@/domain/marking/userMark';
import type { GradeReportData } from '@/domain/reports/gradeCharts';
import type { ScoreStatistics } from '@/domain/reports/scoreBands';
import type { WorkEntry } from '@/domain/reports/selection';
import type { ClassScores } from '@/domain/reports/studentHistory';
import type { QuestionReportRow, StudentsReport } from '@/domain/reports/workReports';
import type { Call } from '../../calls/call';
import { endpoints } from '../../entities/endpoints';
import { forbidden } from '../../plain/refusal';
import { wrongQuestionsOf } from '../../rules/questions/wrongQuestions';
import { bandsOf } from '../../rules/reports/bands';
import { weeklyRecordOf } from '../../rules/reports/brief';
import { familyGets } from '../../rules/works/familyGets';
import { studentState } from '../../rules/works/studentState';
import { classId, studentId } from '../../seed/classes';
import { organIds } from '../../seed/organs';
import { bankId } from '../../seed/works/banks';
import { workId } from '../../seed/works/workId';
import { openSchool } from '../../server/openSchool';

/**
 * The tests overwrite records in place, such as a mark, a school's setting or the times of
 * judging, so each relies on the reset below to start from the seeded ones.
 */
const { school } = openSchool();
beforeEach(() => school.reset());

const class35 = classId(organIds.first, 35);
const class34 = classId(organIds.first, 34);
const chen = studentId(organIds.first, 35, 7);
const exam = '九年级数学阶段检测';

/** Calls an endpoint by its last name, without the doors: these tests read and change the records themselves. */
function ask<Reply>(name: string, body: object, who = '王芳') {
  // The word 'family' signs in as the guardian of one fixed child, with that child's id in the
  // session. Anything else is taken as the name of a teacher's account, and a name without an
  // account throws here.
  const { db } = school;
  const session =
    who === 'family'
      ? { realm: 'parent', userId: db.guardians.first((each) => each.studentId === chen)!.userId, studentId: chen }
      : { realm: 'teacher', userId: db.accounts.first((each) => each.name === who)!.id, organId: organIds.first };
  // The slash makes the whole last part of the path count, so a name can't match a longer one that
  // merely ends with it.
  const path = Object.keys(endpoints).find((each) => each.endsWith(`/${name}`))!;
  // The handler runs directly and returns at once, so a refusal arrives as a thrown error. The
  // tests of who may read depend on that when they wrap this call in toThrow.
  return endpoints[path]!(body, { school, db, origin: '', session } as Call) as Reply;
}

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);
/**
 * Rounds to two decimals and stays a number: 2 of 3 points give 66.67. Shares are rounded one by
 * one before they are averaged, so a mean of unrounded shares could differ from the expected one.
 */
const rounded = (value: number) => Number(value.toFixed(2));
/**
 * An empty list gives NaN, so the works checked below need at least one complete paper, and an
 * answer to each question.
 */
const mean = (values: number[]) => sum(values) / values.length;

/** What the records say of 35班, worked out apart from the school's rules, is what every report says. */
function expectRecordedFigures(name: string) {
  const { db } = school;
  const qbId = workId(name);
  // Only rows with isTitle 1 are questions that carry a score. Counting others would raise the
  // full marks and leave no paper complete.
  const questions = db.questions.where((each) => each.workId === qbId && each.isTitle === 1);
  const seats = db.classStudents.where((seat) => seat.classId === class35).map((seat) => seat.studentId);
  // An answer with isCorrect 9 isn't judged yet. Leaving it out makes its paper shorter than the
  // list of questions, which is how an unfinished paper is told from a complete one below.
  const judged = db.answers.where(
    (each) => each.workId === qbId && each.isCorrect !== 9 && seats.includes(each.studentId),
  );
  // There is one entry for each seat, an empty one for a student with nothing judged. Those empty
  // ones are counted again further down.
  const papers = seats.map((id) => judged.filter((each) => each.studentId === id));
  // Only a paper with every question judged has a total. A half-marked one would pull the average
  // down with points it has not been given yet.
  const totals = papers
    .filter((paper) => paper.length === questions.length)
    .map((paper) => sum(paper.map((each) => each.userScore!)));
  const fullMarks = sum(questions.map(({ score }) => score));
  const shares = totals.map((total) => rounded((total / fullMarks) * 100));
  const body = { qbId, ctchClassIds: [class35] };

  const byStudent = ask<StudentsReport>('queryOneQbStudentsReport', body);
  expect(byStudent).toMatchObject({ publishCount: 42, avgScore: mean(totals) });
  // Unlike the average, the rows also show the points so far of papers that are only partly
  // marked, so together they equal all judged points.
  expect(sum(byStudent.baseReports!.map((row) => Number(row.userTotalScore ?? 0)))).toBe(
    sum(judged.map((each) => each.userScore!)),
  );

  const final = byStudent.baseReports!.filter(({ checkStatus }) => checkStatus === Check.marked);
  expect(mean(final.map(({ userTotalScore }) => Number(userTotalScore)))).toBe(mean(totals));

  // A student with nothing judged has no total at all, rather than a 0 that would look like a
  // result.
  const withoutTotal = byStudent.baseReports!.filter(({ userTotalScore }) => userTotalScore === undefined);
  expect(withoutTotal).toHaveLength(papers.filter((paper) => paper.length === 0).length);

  const { detailList } = ask<{ detailList: QuestionReportRow[] }>('queryOneQbQbtsReport', body);
  for (const { id } of questions) {
    // Figures for a question come from every judged answer, including those on papers that aren't
    // complete, so their base can be larger than the number of totals.
    const answers = judged.filter(({ questionId }) => questionId === id);
    const wrong = answers.filter(({ isCorrect }) => isCorrect === 1).length;
    const row = detailList.find((each) => each.id === id)!;
    expect(row).toMatchObject({ qbtErrorCount: wrong, avgUserSocre: mean(answers.map((each) => each.userScore!)) });
    // The rate is a percentage of judged answers: 10 wrong ones among 40 give 75. It is compared
    // loosely because the two divisions may differ in the last digits.
    expect(row.correctRate).toBeCloseTo((100 * (answers.length - wrong)) / answers.length);
    expect(row.errorSfses).toHaveLength(wrong);
    // The list holds those who chose A or 对, also as part of a longer choice such as AC. It may be
    // absent when nobody did, which counts as 0.
    expect(row.sfsas?.length ?? 0).toBe(answers.filter(({ userAnswer }) => /A|对/.test(userAnswer ?? '')).length);
  }

  const bands = ask<ScoreStatistics>('queryQuestionRegroupToJobClassReport', body);
  expect(bands).toMatchObject({
    minSocre: Math.min(...totals),
    maxSocre: Math.max(...totals),
    avgSocre: mean(totals),
    totalSocre: fullMarks,
  });
  // This count adds up from the top: for the band 65-70, parseInt reads 65, and every total from
  // 65 upwards counts, not only those within the band.
  for (const { scoreParagraph, scoreAllCount } of bands.scoreParagraphs!)
    expect(scoreAllCount).toBe(totals.filter((total) => total >= parseInt(scoreParagraph!)).length);

  // These bounds are percentages of the full marks, not points, so the expected counts are made
  // from the shares.
  const comparison = { classIds: [class35], beginScore: 80, endScore: '', beginRanking: 1, endRanking: 5 };
  // The fifth best share is the limit, and ties with it count too: 95, 90, 90, 88, 85, 85 gives 85
  // and a count of 6. The work needs at least five complete papers.
  const fifth = shares.toSorted((a, b) => b - a)[4]!;
  const classJsons = [
    {
      oneClassAllScoreAvg: mean(shares),
      scoreScopeCount: shares.filter((share) => share >= 80).length,
      rankingCount: shares.filter((share) => share >= fifth).length,
    },
  ];
  expect(ask('queryOneGradeClassesSfsesReport', { ...comparison, qbId })).toMatchObject({ classJsons });
  expect(ask('queryHistoryOneGradeClassesSfsesReport', { ...comparison, qbJsonList: [{ qbId }] })).toMatchObject({
    reports: [{ classJsons }],
  });

  const { qbJsons } = ask<{ qbJsons: ClassScores[] }>('queryOneClassStudentSfsesReport', { classId: class35 });
  // One paper handed in but not completely marked is enough to leave the class without an average
  // in this report.
  const isWhollyMarked = totals.length === byStudent.commitCount;
  expect(qbJsons.find((each) => each.name === name)?.oneClassAllScoreAvg).toBe(
    isWhollyMarked ? mean(shares) : undefined,
  );
  // The mean goes back to the caller, which can compare the records before and after a change.
  return mean(totals);
}

test.each([exam, '数学周测12', '21.2 解一元二次方程', '二次函数的图象与性质'])(
  'the reports of %s are its records’',
  (name) => {
    expectRecordedFigures(name);
  },
);

test('a changed mark shows in every report', () => {
  const before = expectRecordedFigures(exam);
  // The answer found is the stored record itself. Its isCorrect has to change along with the
  // score, because the counts of wrong answers are made from the one and the totals from the
  // other.
  const answer = school.db.answers.of(workId(exam)).find((each) => each.studentId === chen && each.userScore === 8)!;
  Object.assign(answer, { userScore: 15, isCorrect: 0 });
  expect(expectRecordedFigures(exam)).toBeGreaterThan(before);
});

test('an undecided answer leaves its work partly marked, and is no wrong one', () => {
  const { db } = school;
  const state = () => [studentState(db, workId(exam), chen).checkStatus, wrongQuestionsOf(db, [chen]).length];
  // The number of wrong questions is read first, since only its staying the same matters. The
  // answer changed below was a right one, so counting an undecided answer as wrong would add to
  // it.
  const [, wrong] = state();
  expect(state()).toEqual([Check.marked, wrong]);
  db.answers.of(workId(exam)).find((each) => each.studentId === chen && each.isCorrect === 0)!.isCorrect = undecided;
  expect(state()).toEqual([Check.partly, wrong]);
});

test('a school that keeps scores to itself keeps those of every work', () => {
  const { db } = school;
  const getsScores = () => familyGets(db, workId(exam), chen).scores;
  expect(getsScores()).toBe(true);
  // The value 1 withholds scores. It is set on the school and not on the work, yet the work's
  // scores are closed to the family at once.
  db.organs.get(organIds.first).answerReportScore = 1;
  expect(getsScores()).toBe(false);
});

test('a lower bound belongs to its band, full marks to the top one', () => {
  // Bands are 5 wide and counted down from the full 70. Both 70 and 65 fall in the first; 55 and
  // 59.5 in the last, which brings the running count to 4. The band between them stays, with 0,
  // and none follows below the lowest score.
  expect(bandsOf([70, 65, 55, 59.5], 70).map(Object.values)).toEqual([
    ['65-70', 2, 2],
    ['60-65', 0, 2],
    ['55-60', 2, 4],
  ]);
  // Without scores there are no bands, rather than a row of empty ones.
  expect(bandsOf([], 70)).toEqual([]);
});

test('the learning reports offer marked works newest first, and tell their history oldest first', () => {
  const classIds = [class35, class34];
  const names = ask<WorkEntry[]>('queryOneGradeClassesQbs', { classIds }).map(({ name }) => name);
  expect(names.filter((name) => name.includes('周测'))).toEqual(
    [12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1].map((n) => `数学周测${n}`),
  );
  expect(names.filter((name) => /错题|圆的有关性质|浮力/.test(name))).toEqual([]);
  // The newer work is put first on purpose: the reply has to turn the order round, not repeat that
  // of the request.
  const qbJsonList = [exam, '数学周测1'].map((name) => ({ qbId: workId(name) }));
  const { reports } = ask<{ reports: GradeReportData[] }>('queryHistoryOneGradeClassesSfsesReport', {
    classIds,
    qbJsonList,
  });
  // Two classes are asked for, but the exam has figures for one only, so the list of classes can
  // be shorter than the request.
  expect(reports.map(({ qbJson, classJsons }) => [qbJson!.name, classJsons!.length])).toEqual([
    ['数学周测1', 2],
    [exam, 1],
  ]);
});

test('individual papers share a column for each topic', () => {
  const report = ask<StudentsReport>('queryOneQbStudentsReport', { qbId: workId('期中错题个性卷') });
  // Rows that aren't questions become empty lists, which flatMap drops. The Set then counts a
  // topic once even when several students' papers contain it.
  const topics = school.db.questions
    .of(workId('期中错题个性卷'))
    .flatMap((row) => (row.isTitle === 1 ? row.topicId : []));
  expect(report.questionBankTopicDomains).toHaveLength(new Set(topics).size);
});

test('last week is Monday to Sunday, in the caller’s subject', () => {
  const monday = new Date();
  // Sunday is day 0, so the shift by 6 gives the days since Monday: Monday 0, Wednesday 2, Sunday
  // 6. Without it a Sunday would count towards the week after.
  monday.setDate(monday.getDate() - ((monday.getDay() + 6) % 7));
  const begin = monday.setHours(0, 0, 0, 0);
  const wrong = school.db.answers.where((each) => each.studentId === chen && each.isCorrect === 1);
  const ofMaths = wrong.filter(
    (each) => school.db.works.get(each.workId).subjectId === school.db.works.get(workId(exam)).subjectId,
  );
  // Wrong answers in other subjects go to the last millisecond of last week, where they would
  // raise the count if the subject were ignored. Those in maths go to the first moment of this
  // week.
  for (const answer of wrong) answer.judgeTime = ofMaths.includes(answer) ? begin : begin - 1;
  // One maths answer moves back by a millisecond across midnight, and is the only one that last
  // week may count.
  ofMaths[0]!.judgeTime = begin - 1;
  const { dateList } = ask<{ dateList: object[] }>('queryOneManagerClassStudentV2s', { classId: class35 });
  // The child has number 7 in the class, hence place 6 in the list.
  expect(dateList[6]).toMatchObject({ lastWeekSfsCount: 1, lastWeekQbrCount: 1, allSfsCount: ofMaths.length });
  // The series ends with last week. The answers judged this week appear nowhere in it.
  expect(ask('queryStudentWeeksReport', { classId: class35, userOrStudentId: chen })).toMatchObject({
    series: [0, 0, 0, 0, 0, 0, 0, 1],
  });
});

describe('who may read', () => {
  // A lesson within a bank is named by both ids, a work of its own by qbId alone. Both forms have
  // to be refused.
  const period = { qbId: bankId('九年级数学同步练习'), periodId: workId('21.2 解一元二次方程') };
  const named = ['queryOneQbStudentsReport', 'queryOneQbQbtsReport'];

  test.each([...named, 'queryPeriodToJobClassReport'])('%s is closed to a teacher of other classes', (name) => {
    // Naming no class must not open the report either, so null is tried beside the class itself.
    for (const work of [period, { qbId: workId('数学周测12') }])
      for (const ctchClassIds of [null, [class35]])
        expect(() => ask(name, { ...work, ctchClassIds }, '黄建国')).toThrow(forbidden());
  });

  test.each(['queryOneGradeClassesQbs', 'queryOneGradeClassesSfsesReport', 'queryOneClassStudentSfsesReport'])(
    'so is %s',
    (name) => {
      // One body carries the fields of all three endpoints, so that each is refused for who asks
      // and not for a field it lacks.
      const body = { classId: class35, classIds: [class35], qbId: period.periodId };
      for (const who of ['黄建国', 'family']) expect(() => ask(name, body, who)).toThrow(forbidden());
    },
  );

  test('a family gets the bands of its child’s class, and no name', () => {
    const work = { qbId: workId('数学周测12') };
    for (const name of named) expect(() => ask(name, work, 'family')).toThrow(forbidden());
    // The family asks for another class and still gets what the teacher gets for the child's own:
    // the class in its request has no effect.
    const bands = ask('queryQuestionRegroupToJobClassReport', { ...work, ctchClassIds: [class34] }, 'family');
    expect(bands).toEqual(ask('queryQuestionRegroupToJobClassReport', { ...work, ctchClassIds: [class35] }));
    // Searching the reply as text finds the name in whatever field it might be nested.
    expect(JSON.stringify(bands)).not.toContain('陈晨');
  });
});

test('a past week has the same name on every day of this one', () => {
  // Months count from 0, so 11 is December, and the two days are the Monday and the Sunday of one
  // week. Noon keeps them clear of midnight.
  const [monday, sunday] = [21, 27].map((day) => {
    const now = jest.spyOn(Date, 'now').mockReturnValue(new Date(2026, 11, day, 12).getTime());
    const { categories } = weeklyRecordOf([]);
    // The clock is given back before the next round and before the expectations, so no other test
    // runs at a fixed time.
    now.mockRestore();
    return categories;
  });
  expect(sunday).toEqual(monday);
  // Equal lists could still both be wrong, so the last label is also checked by its number.
  expect(monday?.at(-1)).toBe('第50周');
});
