/*
 * Builds a teacher's conduct reports: the classes open to her by grade, a table of classes, a
 * table of students, and rankings of groups or teams. The requested week, month or date is first
 * turned into a list of recorded days, and every score is computed over those days and one
 * section. Reports on a single class pass through openClass before they read its conducts, and the
 * grade table is limited to the organ of the session. The last two handlers supply the sections
 * and the students of a class.
 */
import type { EvalGroupReport, EvalReportTable, GradeOverview } from '@/domain/evaluation/tables';
import { sum } from '@/domain/numbers';
import type { SignedInCall } from '../../calls/call';
import { grades } from '../../catalogues/lookups';
import { mean } from '../../plain/numbers';
import { organIdOf } from '../../rules/caller';
import { seatsIn } from '../../rules/classes/seats';
import { checkedBounds, classScore, recordedDays, scoreOver } from '../../rules/evaluation/conduct';
import { conductsIn, groupsOf, sectionOf } from '../../rules/evaluation/evaluated';
import { isClassOpenTo, openClass } from '../../rules/rights';
import { boundsOf, currentWeek, dayOf, firstOfMonth, weeksOf } from '../../rules/time/terms';
import { addressOf } from '../../rules/uploads';
import { signedIn, teacher, type Endpoints } from '../endpoint';

interface Asked {
  gradeId?: string;
  classId?: string;
  evalId?: string;
  /** One of these three: any moment of a day, a week of this term, a month of this year. */
  date?: number;
  week?: number;
  month?: number;
  orderType?: number;
  scoreType?: number;
}

/**
 * A week takes precedence over a month, and a month over a date. Zero counts as absent, and with
 * none of the three the result is undefined, which checkedBounds then has to deal with.
 */
function boundsAsked({ date, week, month }: Asked) {
  const { schoolYear, semester } = currentWeek();
  const year = new Date().getFullYear();
  // Weeks are counted from 1, so week 1 reads index 0. A number past the end of the term gives
  // undefined, just as if no period had been asked for.
  if (week) return weeksOf(schoolYear, semester)[week - 1];
  // The end is the first day of the following month, so the month is needed as a number: the
  // string '3' plus 1 would be '31'. The year is the calendar year of today, not the school year
  // used for weeks.
  if (month) return boundsOf(firstOfMonth(year, month), firstOfMonth(year, Number(month) + 1));
  return date ? boundsOf(dayOf(date), dayOf(date) + 1) : undefined;
}

const daysAsked = (asked: Asked) => recordedDays()(checkedBounds(boundsAsked(asked)));

const schoolClasses = ({ db, session }: SignedInCall, gradeId?: string) =>
  db.classes
    .where((entry) => entry.organId === session.organId && entry.type === 1 && entry.gradeId === gradeId)
    .sort((a, b) => a.classNum - b.classNum);

const overview = (_: object, call: SignedInCall): GradeOverview => ({
  grades: grades.flatMap(({ id, name }) => {
    // A grade in which no class is open to the caller is left out of the overview.
    const open = schoolClasses(call, id).filter((entry) => isClassOpenTo(call, entry));
    return open.length > 0 ? { id, name, classes: open.map(({ id, name, gradeId }) => ({ id, name, gradeId })) } : [];
  }),
});

function gradeTable(asked: Asked, call: SignedInCall): EvalReportTable {
  const days = daysAsked(asked);
  const sections = call.db.evalSections.of(call.session.organId ?? '');
  const datas = schoolClasses(call, asked.gradeId).flatMap(({ id, name }) => {
    const conducts = conductsIn(call.db, id);
    // The product is zero as soon as one of the three is empty, so a class without conducts, days
    // or sections gets no row.
    if (conducts.length * days.length * sections.length === 0) return [];
    return [[name, ...sections.map((section) => classScore(conducts, section.id, days))]];
  });
  return { headers: ['班级', ...sections.map(({ name }) => name)], datas };
}

function classTable(asked: Asked, call: SignedInCall): EvalReportTable {
  const { db } = call;
  const { id, organId } = openClass(call, asked.classId);
  const days = daysAsked(asked);
  const sections = db.evalSections.of(organId);
  // Without days or sections there are no rows, but the headers are still returned.
  const rows = (days.length * sections.length > 0 ? conductsIn(db, id) : []).map((conduct) => ({
    name: db.students.get(conduct.id).name,
    scores: sections.map((section) => scoreOver(conduct, section.id, days, asked.scoreType === 2)),
  }));
  // Rows are ordered by their total over the sections, highest first: 8 and 7 make 15 and come
  // before 9 and 5, which make 14.
  rows.sort((a, b) => sum(b.scores) - sum(a.scores));
  // Reversing the sorted rows puts the lowest total first and also flips the order of rows with
  // equal totals.
  if (asked.orderType === 2) rows.reverse();
  return {
    headers: ['姓名', ...sections.map(({ name }) => name)],
    datas: rows.map(({ name, scores }) => [name, ...scores]),
  };
}

/**
 * One builder serves both rankings; isTeam selects which grouping groupsOf reads and whether the
 * name is sent as teamName or groupName.
 */
const ranking =
  (isTeam: boolean) =>
  (asked: Asked, call: SignedInCall): EvalGroupReport[] => {
    const { db } = call;
    const { id, organId } = openClass(call, asked.classId);
    const section = sectionOf(db, organId, asked.evalId);
    const days = daysAsked(asked);
    // With no recorded days the ranking is empty, so groups are not listed without a basis for
    // their scores.
    if (days.length === 0) return [];
    const scored = (score: number) => ({ evalScore: { score } });
    return groupsOf(db, id, isTeam)
      .map(({ name, members }) => {
        // Scores are kept in the order of the members, because the mean needs them as a list and
        // the lookup by place below pairs each one with its member.
        const scores = members.map((member) =>
          scoreOver(db.conducts.get(member.id), section.id, days, asked.scoreType === 1),
        );
        // The first member is split off as student and the others go into students. First means
        // first in the group's order, not the best score, and in a group without members student
        // is undefined.
        const [student, ...students] = members.map((member, place) => ({
          name: member.name,
          ...scored(scores[place]!),
        }));
        return { [isTeam ? 'teamName' : 'groupName']: name, ...scored(mean(scores)), student, students };
      })
      .sort((a, b) => b.evalScore.score - a.evalScore.score);
  };

const sections = (_: object, call: SignedInCall) =>
  call.db.evalSections.of(organIdOf(call) ?? '').map(({ id, name }) => ({ id, name }));

/**
 * The seat supplies the student number and the student record the rest, so both are joined for
 * each seat. The class goes through openClass before any seat is read.
 */
const classStudents = ({ classId }: Asked, call: SignedInCall) =>
  seatsIn(call.db, openClass(call, classId).id).map(({ studentId, studentNum }) => {
    const { id, name, sex, portrait } = call.db.students.get(studentId);
    return { id, name, sex, studentNum, classId, xquserDomain: { headPortraitUrl: addressOf(call, portrait) } };
  });

export const evalTables: Endpoints = {
  '/xqdb/evalReport/queryGradeClassReport': teacher(overview),
  '/xqdb/evalReport/queryGradeReport': teacher(gradeTable),
  '/xqdb/evalReport/queryClassReport': teacher(classTable),
  '/xqdb/evalReport/queryGroupReport': teacher(ranking(false)),
  '/xqdb/evalReport/queryTeamReport': teacher(ranking(true)),
  '/xqdb/evalSection/queryEvalSections': signedIn(sections),
  '/xqdb/student/queryClassStudents': teacher(classStudents),
};
