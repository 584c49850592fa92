/*
 * Builds papers from questions that students got wrong in earlier works. Wrong answers are looked
 * up by work and student, and the questions are copied under new ids into a new work. Papers for
 * the class are then published to the students concerned, while those a student owns are only
 * added. The source works and their answers must be stored before this runs.
 */
import { idOf, type Database } from '../../records/database';
import type { Question } from '../../records/questions';
import type { Work } from '../../records/works';
import { classId, studentId } from '../classes';
import { organIds } from '../organs';
import { past } from '../times';
import { publish } from './publish';
import { workId } from './workId';

const { first } = organIds;
const source = workId('九年级数学期中模拟');
const mostQuestions = 4;

/**
 * An `isCorrect` of 1 counts as wrong. A question comes once, however many of the students missed
 * it.
 */
function wrongIn(db: Database, id: string, studentIds: string[]): Question[] {
  const wrong = db.answers.of(id).filter((answer) => answer.isCorrect === 1 && studentIds.includes(answer.studentId));
  return db.questions.of(id).filter((question) => wrong.some(({ questionId }) => questionId === question.id));
}

/** `papers` holds one list of questions, or one for each student. */
function addPaper(db: Database, name: string, made: number, fields: Partial<Work>, papers: Question[][]): Work {
  const time = past(made, 19);
  // The record starts as a copy of `source`, even for questions from another work, and `fields`
  // goes last so that it can override, as with `ownerId`.
  const work = db.works.add({
    ...db.works.get(source),
    id: workId(name),
    name,
    qrType: 1,
    isCreate: 1,
    outFuseSet: '111110',
    chapterId: undefined,
    createTime: time,
    changeTime: time,
    exportTime: time,
    ...fields,
  });
  // Runs on across papers, since the row ids are built from it, while `questionNumber` starts
  // again. Papers of 4 and 2 questions get sequences 1 to 6, but numbers 1 to 4 and then 1 to 2.
  let sequence = 0;
  for (const questions of papers)
    questions.slice(0, mostQuestions).forEach((question, place) => {
      const id = idOf(`row ${work.id} ${++sequence}`);
      db.questions.add({
        ...question,
        id,
        workId: work.id,
        sequence,
        questionNumber: `${place + 1}.`,
        headId: undefined,
      });
    });
  return work;
}

/** Papers made of wrong answers: a layer's and individual ones for 34班, and two of 陈晨's own. */
export function seedWrongPapers(db: Database) {
  // Questions are copied before they get a `studentId`, so the stored ones stay as they are.
  // Students without mistakes are dropped, because `idsOf` reads the first question of each list.
  const pupils = db.classStudents
    .where((seat) => seat.classId === classId(first, 34))
    .map((seat) =>
      wrongIn(db, source, [seat.studentId]).map((question) => ({ ...question, studentId: seat.studentId })),
    )
    .filter((questions) => questions.length > 0);
  const idsOf = (papers: typeof pupils) => papers.map(([question]) => question!.studentId);
  const give = (work: Work, studentIds: string[]) =>
    Object.assign(publish(db, work, { teacher: '王芳', made: 14, due: 11 }, 34), { studentIds });

  // The layer is everyone with at least four mistakes. They share one paper, cut to the first four
  // questions that any of them missed.
  const layer = idsOf(pupils.filter((questions) => questions.length >= mostQuestions));
  give(addPaper(db, '期中错题分层卷（第2层）', 15, { makeType: 2 }, [wrongIn(db, source, layer)]), layer);
  give(addPaper(db, '期中错题个性卷', 15, { makeType: 3 }, pupils), idsOf(pupils));

  const ownerId = studentId(first, 35, 7);
  addPaper(db, '解方程错题重做', 7, { ownerId }, [wrongIn(db, workId('21.2 解一元二次方程'), [ownerId])]);
  addPaper(db, '期中错题重做', 14, { ownerId }, [wrongIn(db, source, [ownerId])]);
}
