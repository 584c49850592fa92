/*
 * Builds the report of one work student by student. resultsOf yields one result per student in
 * scope, and everything else is derived from that list: the counts, the averages, the question
 * columns and one row per student. The columns are worked out once and then used twice, in full as
 * heads and as plain entries in each student's row, so heads and cells stay in the same order.
 */
import { Check, Commit } from '@/domain/marking/students';
import type { Caller } from '../../calls/call';
import { averageOf, highestOf, lowestOf } from '../../plain/numbers';
import { figuresOf } from '../questions/figures';
import { keyOf } from '../questions/questionReply';
import { answerReply } from '../works/answerReply';
import { reportRowsOf } from './reportRows';
import { markedOf, resultsOf } from './results';
import { scopeOf, type ReportRequest } from './scope';

export function studentsReport(request: ReportRequest, call: Caller) {
  const { db } = call;
  const scope = scopeOf(call, request);
  const results = resultsOf(db, scope);
  // Score and error averages rest on marked students, while the counts and the time figures take
  // in all results.
  const marked = markedOf(results);
  // Students without a recorded time drop out here instead of counting as 0, although their own
  // row below shows 0.
  const times = results.flatMap(({ seconds }) => seconds ?? []);
  const commitCount = results.filter(({ commitStatus }) => commitStatus === Commit.handedIn).length;
  const columns = reportRowsOf(db, scope.work.id, results)
    .filter(({ question }) => question.isTitle === 1)
    .map(({ question: { id, questionNumber, score, topicId }, answers }) => {
      const topic = db.topics.get(topicId);
      const entry = { id, qbTypeId: topic.qbTypeId?.toString() };
      const avgScore = figuresOf(answers).avgUserSocre;
      return { entry, answers, head: { ...entry, questionNumber, score, avgScore, answerContent: keyOf(topic) } };
    });

  return {
    publishCount: results.length,
    commitCount,
    unCommitCount: results.length - commitCount,
    avgScore: averageOf(marked.map(({ totalScore }) => totalScore)),
    avgErrorCount: averageOf(marked.map(({ answers }) => figuresOf(answers).qbtErrorCount)),
    avgTimeConsuming: averageOf(times),
    minTimeConsuming: lowestOf(times),
    maxTimeConsuming: highestOf(times),
    questionBankTopicDomains: columns.map(({ head }) => head),
    baseReports: results.map(({ student, checkStatus, totalScore, seconds = 0 }) => ({
      ...student,
      checkStatus,
      userTotalScore: checkStatus === Check.unmarked ? undefined : totalScore,
      userTotalTimeConsuming: seconds,
      questionBankTopicDomains: columns.map(({ entry, answers }) => {
        // Undefined for a student with no answer in this column; the cell then keeps its entry
        // without an answer, so rows stay aligned.
        const answer = answers.find(({ studentId }) => studentId === student.id);
        return { ...entry, studentFlawSweeperDomain: answer && answerReply(answer, { scores: true }) };
      }),
    })),
  };
}
