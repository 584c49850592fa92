import { rescaled } from '@/domain/marking/scoring';
import { undecided } from '@/domain/marking/userMark';
import type { Answer, PostedMark } from '../../records/answers';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import type { School } from '../../school';
import { answersTo, boxesOf } from '../questions/rows';
import { isJudged } from '../works/studentState';
import { setModel } from './modelAnswer';
import { verdictOfBoxes } from './verdictOfBoxes';

const ofOldVerdict = ['Mark4Rect', 'Score'];

/** The ticks and crosses in the answer's boxes turn with its verdict; a model answer is one no longer. */
function showAgain(school: School, question: Question, answer: Answer) {
  const { db } = school;
  const { studentId, isCorrect, userScore } = answer;
  const boxIds = boxesOf(db, question).map(({ id }) => id);
  const turned = (mark: PostedMark) =>
    mark.className === 'Mark' ? { ...mark, type: mark.type?.replace(/^[a-z]+/, isCorrect ? 'error' : 'right') } : mark;
  setModel(school, answer);
  for (const saved of db.boxMarks.of(question.workId)) {
    if (saved.studentId !== studentId || !boxIds.includes(saved.boxId) || !isJudged(saved)) continue;
    const marks = saved.marks.filter(({ className }) => !ofOldVerdict.includes(className)).map(turned);
    Object.assign(saved, { isCorrect, score: userScore, given: undefined, marks });
  }
}

/** So that a page shows, and a later save sends, no score of before. */
function rescaleMarks(db: Database, question: Question, from: number) {
  const boxIds = boxesOf(db, question).map(({ id }) => id);
  for (const saved of db.boxMarks.of(question.workId).filter(({ boxId }) => boxIds.includes(boxId))) {
    if (saved.score === undefined) continue;
    const given = saved.given ?? { score: saved.score, fullScore: from };
    const score = rescaled(saved, given, question.score);
    const marks = saved.marks.map((mark) => (mark.score === saved.score ? { ...mark, score } : mark));
    Object.assign(saved, { score, given, marks });
  }
}

/** The machine's verdict on the answer as it stands now; none without a key. */
export function judgeByKey(school: School, question: Question, answer: Answer) {
  const before = answer.isCorrect;
  const key = school.db.topics.get(question.topicId).answer;
  if (answer.userAnswer !== undefined) answer.isCorrect = !key ? undecided : answer.userAnswer === key ? 0 : 1;
  answer.userScore = answer.isCorrect === 0 ? question.score : 0;
  answer.given = undefined;
  if (answer.isCorrect !== before && isJudged(answer)) showAgain(school, question, answer);
}

/** After a change of its key or its full score, `from`: the machine marks anew, unless a teacher has or no key is left. */
export function markAgain(school: School, question: Question, from: number) {
  const { db } = school;
  rescaleMarks(db, question, from);
  const hasKey = !!db.topics.get(question.topicId).answer;
  for (const answer of answersTo(db, question)) {
    const verdict = verdictOfBoxes(db, question.workId, question.id, answer.studentId);
    if (!answer.judgeId && hasKey) {
      if (isJudged(answer) || answer.userAnswer !== undefined) judgeByKey(school, question, answer);
    } else if (verdict) {
      answer.userScore = verdict.userScore;
    } else if (answer.userScore !== undefined) {
      answer.given ??= { score: answer.userScore, fullScore: from };
      answer.userScore = rescaled(answer, answer.given, question.score);
    }
  }
}
