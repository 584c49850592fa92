import { undecided } from '@/domain/marking/userMark';
import type { SignedInCall } from '../../calls/call';
import type { Answer } from '../../records/answers';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import type { Work } from '../../records/works';
import { isFamily, ownerIdOf } from '../caller';
import { openPublications, ownPublications } from '../works/access';
import { answerReply } from '../works/answerReply';
import { studentIdsOf } from '../works/audience';
import { callerGets, type Disclosure } from '../works/familyGets';
import { isJudged } from '../works/studentState';
import { figuresOf } from './figures';
import { questionReply } from './questionReply';
import { answersTo } from './rows';

/** Pictures only: nobody learns whose they are. */
const modelAnswers = (origin: string, answers: Answer[], kind: string) =>
  answers.flatMap(({ model }) => (model?.kind === kind ? { modelUrl: origin + model.path } : []));

/** Only once all are judged: the apps would call an open one right. */
function subVerdictsOf(db: Database, question: Question, { subVerdicts = {} }: Answer) {
  const { subQuestions } = db.topics.get(question.topicId);
  const verdicts = subQuestions.map(({ id }) => ({ questionId: id, isCorrect: subVerdicts[id] ?? undecided }));
  return verdicts.every(isJudged) ? verdicts : [];
}

/** What the child answered and got. */
export function childsResult(db: Database, question: Question, answer: Answer | undefined, gets: Disclosure) {
  if (!answer) return {};
  return {
    isCorrect: answer.isCorrect,
    selectAnswer: answer.userAnswer,
    isUserMark: answer.seconds === undefined ? 1 : 0,
    timeConsuming: answer.seconds,
    studentFlawSweeperDomain: answerReply(answer, gets),
    allUserMarkChis: subVerdictsOf(db, question, answer),
  };
}

/**
 * Gives the work's questions with the figures and model answers of the caller's classes, or of one of them; to a
 * family with its child's results, and only what it may have.
 */
export function resultReplies(call: SignedInCall, work: Work, classId?: string | null) {
  const { db, origin } = call;
  const gets = callerGets(call, work.id);
  const publications = isFamily(call)
    ? ownPublications(call, work)
    : openPublications(call, work).filter((entry) => !classId || entry.classId === classId);
  const students = new Set(studentIdsOf(db, publications));
  return (question: Question) => {
    const answers = answersTo(db, question).filter(({ studentId }) => students.has(studentId));
    const own = answers.find(({ studentId }) => studentId === ownerIdOf(call));
    return {
      ...questionReply(db, question, gets),
      ...figuresOf(answers),
      ...childsResult(db, question, own, gets),
      perfectSfses: gets.keys ? modelAnswers(origin, answers, 'perfect') : [],
      misexplainSfses: gets.keys ? modelAnswers(origin, answers, 'misexplain') : [],
    };
  };
}
