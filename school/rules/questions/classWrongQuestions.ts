/*
 * Screens questions by textbook, work, knowledge point, section and chapter, and gathers what the
 * students of the screened classes got wrong among them. The caller's rights bound both sides: one
 * function picks students from the open classes, another makes a test that passes only questions
 * of the own schools' works. The class list applies both to the wrong questions and to the answers
 * behind each topic's correct rate.
 */
import type { ScreeningRequest } from '@/domain/works/screening';
import type { Caller } from '../../calls/call';
import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import { isClassOpenTo } from '../rights';
import { isOfTextbook } from '../textbooks/isOfTextbook';
import { workIdsOfOwnSchools } from '../works/access';
import { topicRecord } from './questionReply';
import { wrongQuestionsOf } from './wrongQuestions';

export type Screening = Partial<ScreeningRequest>;

/** An empty list is no limit. */
const meets = (asked: string[] | undefined, ids: (string | undefined)[]) =>
  !asked?.length || ids.some((id) => id && asked.includes(id));

export function passes(db: Database, screening: Screening, { workId, topicId }: Question) {
  const work = db.works.get(workId);
  const points = db.topics.get(topicId).knowledgeIds;
  // One step up the chapter tree: first from points to sections, then from sections to chapters.
  // An id without a parent gives undefined, which a sent list never meets.
  const parentsOf = (ids: (string | undefined)[]) => ids.map((id) => db.chapters.find(id)?.parentId);
  const sections = parentsOf(points);
  return (
    isOfTextbook(screening, work) &&
    meets(screening.questionBankIds, [work.id, work.bankId]) &&
    meets(screening.knowledgeIds, points) &&
    meets(screening.sectionIds, sections) &&
    meets(screening.chapterIds, parentsOf(sections))
  );
}

/** Gives whether a question counts for what the caller screens. */
export function screener(call: Caller, screening: Screening) {
  // Looked up once, as the returned test runs for many questions.
  const workIds = workIdsOfOwnSchools(call);
  return (question: Question) => workIds.has(question.workId) && passes(call.db, screening, question);
}

/** The students of those screened classes that are open to the caller. */
export function screenedStudentIds(call: Caller, { ctchClassIds = [] }: Screening) {
  // Unlike the other lists, an empty one here gives no class and so no students.
  const open = call.db.classes.where((entry) => ctchClassIds.includes(entry.id) && isClassOpenTo(call, entry));
  const seats = call.db.classStudents.where(({ classId }) => open.some(({ id }) => id === classId));
  return [...new Set(seats.map(({ studentId }) => studentId))];
}

/**
 * What the screened classes got wrong: one row a topic, with those who did, the highest correct rate first. The rate is
 * theirs in the screened works and period.
 */
export function classWrongQuestions(call: Caller, screening: Screening) {
  const { db } = call;
  const { beginTime = 0, endTime = Infinity, beginCorrectRate = 0, endCorrectRate = 100 } = screening;
  const studentIds = screenedStudentIds(call, screening);
  const isOfScreening = screener(call, screening);
  const isScreened = (question: Question, time: number) =>
    time >= beginTime && time <= endTime && isOfScreening(question);
  // An answer without a judge time counts as time 0, so any later `beginTime` leaves it out.
  const counts = ({ studentId, questionId, judgeTime = 0 }: Answer) =>
    studentIds.includes(studentId) && isScreened(db.questions.get(questionId), judgeTime);
  const rows = new Map<string, { question: Question; wrongIds: Set<string> }>();
  for (const { question, studentId, time } of wrongQuestionsOf(db, studentIds)) {
    if (!isScreened(question, time)) continue;
    // The first question met stands for its topic; later ones, perhaps from other works, only add
    // students, each once.
    const row = rows.get(question.topicId) ?? { question, wrongIds: new Set() };
    row.wrongIds.add(studentId);
    rows.set(question.topicId, row);
  }
  return [...rows]
    .map(([topicId, row]) => ({ ...row, record: topicRecord(db, db.topics.get(topicId), counts) }))
    .filter(({ record }) => record.correctRate >= beginCorrectRate && record.correctRate <= endCorrectRate)
    .sort((a, b) => b.record.correctRate - a.record.correctRate);
}
