/*
 * Counts the research records of each teacher in an organisation over a span of days. The records
 * are read once for the organisation and the span, then split by owner and by kind for each
 * teacher that managedTeachers gives. Teachers without records still appear, with zeros.
 */
import type { Named } from '@/domain/account/user';
import { unbound } from '@/domain/research/board';
import type { OpenCourseReportUser } from '@/domain/research/management';
import { RecordKind, Scope } from '@/domain/research/openCourse';
import { endOfDay, startOfDay, type DayRange } from '@/domain/time/dayRange';
import type { SignedInCall } from '../../calls/call';
import { grades, pick, subjects } from '../../catalogues/lookups';
import type { ResearchRecord } from '../../records/research';
import { managedTeachers, teacherFields } from '../../rules/research/managers';
import { isQuality, observedCourse } from '../../rules/research/rights';
import { teacher, type Endpoints } from '../endpoint';

interface Question extends DayRange {
  userOrganId: string;
  subjectId?: string;
  gradeId?: string;
}

/**
 * Joins the names of the chosen entries; when none is found the text is empty and unbound takes
 * its place.
 */
const namesOf = (list: Named[], ids: string[]) =>
  pick(list, ids)
    .map(({ name }) => name)
    .join('、') || unbound;

/**
 * With a tied course, its organisation decides: an observation kept in A of a course in B is
 * elsewhere. Without one, the scope entered on the observation is all there is to go by.
 */
function isElsewhere(call: SignedInCall, observation: ResearchRecord) {
  const course = observedCourse(call, observation);
  return course ? course.organId !== observation.organId : observation.scope === Scope.district;
}

function report({ userOrganId, subjectId, gradeId, beginTime, endTime }: Question, call: SignedInCall) {
  const { db } = call;
  const from = beginTime ? startOfDay(beginTime) : 0;
  // The 999 ms take in records created within the last second that endOfDay names. Without an end
  // there is no upper bound, as without a beginning there is no lower one.
  const to = endTime ? endOfDay(endTime) + 999 : Infinity;
  const records = db.researchRecords.where(
    ({ organId, createTime }) => organId === userOrganId && createTime >= from && createTime <= to,
  );
  // Subject and grade choose the teachers, not the records: a teacher who is listed has all her
  // records of the span counted.
  const users = managedTeachers(call, userOrganId, subjectId, gradeId).map((member): OpenCourseReportUser => {
    const own = records.filter(({ ownerId }) => ownerId === member.userId);
    // Also fills userOcTypeMap, where each kind the organisation has defined appears even with a
    // count of 0.
    const ofKind = (type: number) => own.filter((record) => record.type === type);
    const observations = ofKind(RecordKind.observation);
    const preparations = ofKind(RecordKind.preparation);
    // The counts overlap: one observation can be in listenCount, listenOutCount and
    // listenShareCount at once.
    return {
      ...teacherFields(call, member.userId),
      subjectName: namesOf(subjects, member.subjectIds),
      gradeName: namesOf(grades, member.gradeIds),
      openCount: ofKind(RecordKind.course).length,
      listenCount: observations.length,
      listenOutCount: observations.filter((record) => isElsewhere(call, record)).length,
      listenShareCount: observations.filter(isQuality).length,
      prepareCount: preparations.length,
      prepareShareCount: preparations.filter(isQuality).length,
      conferenceCount: ofKind(RecordKind.meeting).length,
      userOcTypeMap: Object.fromEntries(
        db.researchKinds.of(userOrganId).map(({ type, name }) => [type, { name, totalCount: ofKind(type).length }]),
      ),
    };
  });
  return { users };
}

export const board: Endpoints = { '/qbms/openCourseRest/openCourseReport': teacher(report) };
