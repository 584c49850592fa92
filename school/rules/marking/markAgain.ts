import type { Answer, PostedMark } from '../../records/answers';
import type { Question } from '../../records/questions';
import { School } from '../../school';
import { answersTo, boxesOf } from '../questions/rows';
import { isJudged } from '../works/studentState';
import { setModel } from './modelAnswer';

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
    Object.assign(saved, { isCorrect, score: userScore, marks });
  }
}

/** The machine marks anew; a teacher's marks stand, within the new full score. */
export function markAgain(school: School, question: Question) {
  const { db } = school;
  const key = db.topics.get(question.topicId).answer;
  for (const answer of answersTo(db, question)) {
    if (answer.judgeId) answer.userScore &&= Math.min(answer.userScore, question.score);
    else if (answer.isCorrect !== 9) {
      const before = answer.isCorrect;
      if (answer.userAnswer !== undefined) answer.isCorrect = answer.userAnswer === key ? 0 : 1;
      answer.userScore = answer.isCorrect === 0 ? question.score : 0;
      if (answer.isCorrect !== before) showAgain(school, question, answer);
    }
  }
}
