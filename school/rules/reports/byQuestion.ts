/*
 * Builds a report with one entry for each row that reportRowsOf gives, headings included, from the
 * results within the request's scope. The results are read once and serve twice: they give the
 * students whom the records name, and they go into the rows that pair questions with answers. A
 * question's entry then gets its figures, its answers sorted by option and verdict, and its
 * similar topics.
 */
import { undecided } from '@/domain/marking/userMark';
import { isObjective, isType, QbType } from '@/domain/works/questionTypes';
import type { SignedInCall } from '../../calls/call';
import type { Answer } from '../../records/answers';
import { figuresOf } from '../questions/figures';
import { questionReply, topicReply } from '../questions/questionReply';
import { similarTopics } from '../questions/similar';
import { answerReply } from '../works/answerReply';
import { isJudged } from '../works/studentState';
import { reportRowsOf, type ReportRow } from './reportRows';
import { resultsOf } from './results';
import { scopeOf, type ReportRequest } from './scope';

const everything = { keys: true, scores: true };

/** The names of the options' lists, and what an answer must hold to stand in one. */
function optionsOf(qbTypeId?: number): Record<string, string> {
  // Judging comes first with its two marks; another objective type has the letters A to F, and the
  // rest get no lists.
  if (isType(qbTypeId, QbType.judge)) return { sfsas: '对', sfsbs: '错' };
  return isObjective(qbTypeId) ? { sfsas: 'A', sfsbs: 'B', sfscs: 'C', sfsds: 'D', sfses: 'E', sfsfs: 'F' } : {};
}

export function questionsReport(request: ReportRequest, call: SignedInCall) {
  const { db, origin } = call;
  const scope = scopeOf(call, request);
  const results = resultsOf(db, scope);
  const students = new Map(results.map(({ student }) => [student.id, student]));
  const recordOf = (answer: Answer) => ({
    ...answerReply(answer, everything),
    studentDomain: students.get(answer.studentId),
    modelUrl: answer.model && origin + answer.model.path,
  });

  // A part without a verdict counts as undecided and is left out, while the same student's judged
  // parts are kept.
  function figures({ question, answers }: ReportRow) {
    const topic = db.topics.get(question.topicId);
    const judged = answers.filter(isJudged).map(recordOf);
    // An answer "AC" stands in the lists of both A and C; one without a userAnswer stands in none.
    const chose = (mark: string) => judged.filter(({ userAnswer }) => userAnswer?.includes(mark));
    // Taken from all the answers, so a model shows even if its answer is not judged yet.
    const flagged = (kind: string) => answers.filter(({ model }) => model?.kind === kind).map(recordOf);
    return {
      ...figuresOf(answers),
      ...Object.fromEntries(Object.entries(optionsOf(topic.qbTypeId)).map(([list, mark]) => [list, chose(mark)])),
      allUserMarks: judged,
      correctSfses: judged.filter(({ isCorrect }) => isCorrect === 0),
      errorSfses: judged.filter(({ isCorrect }) => isCorrect === 1),
      perfectSfses: flagged('perfect'),
      misexplainSfses: flagged('misexplain'),
      allUserMarkChis: topic.subQuestions.flatMap(({ id }) =>
        answers
          .map(({ studentId, subVerdicts }) => ({
            questionId: id,
            isCorrect: subVerdicts?.[id] ?? undecided,
            studentDomain: students.get(studentId),
          }))
          .filter(isJudged),
      ),
      topicMatchDomains: similarTopics(db, topic).map((similar) => ({
        masterTopicId: topic.id,
        matchTopicDomain: topicReply(similar, everything),
      })),
    };
  }

  // A heading keeps only the plain reply, as spreading false adds nothing.
  const detailList = reportRowsOf(db, scope.work.id, results).map((row) => ({
    ...questionReply(db, row.question, everything),
    ...(row.question.isTitle === 1 && figures(row)),
  }));
  return { detailList };
}
