/*
 * Shapes stored records into the field names that replies carry: one function joins a class seat
 * with the student's name and state on a work, the other turns an answer into its reply. Both only
 * read.
 */
import type { Answer } from '../../records/answers';
import type { ClassStudent } from '../../records/classes';
import type { Database } from '../../records/database';
import type { Disclosure } from './familyGets';
import type { StudentState } from './studentState';

/** A student of a class with his state on a work, for teachers only. */
export function studentReply(db: Database, seat: ClassStudent, { commitStatus, checkStatus }: StudentState) {
  const { studentId, studentNum, classId } = seat;
  const { name } = db.students.get(studentId);
  return {
    ...{ id: studentId, name, studentId, studentName: name, studentNum },
    ...{ classId, className: db.classes.get(classId).name, commitStatus, checkStatus },
  };
}

/** A `studentFlawSweeperDomain`. */
export function answerReply(answer: Answer, { scores }: Pick<Disclosure, 'scores'>) {
  const { id, questionId, studentId, isCorrect, userScore, userAnswer, seconds, remark } = answer;
  // Without `scores` just `userScore` is held back; `isCorrect` and the remark still go out.
  return {
    ...{ id, questionBankTopicId: questionId, studentId, isCorrect, userAnswer, remark },
    userScore: scores ? userScore : undefined,
    timeConsuming: seconds,
  };
}
