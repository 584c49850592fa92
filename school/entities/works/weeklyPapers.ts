/*
 * Keeps a paper for each student, week and subject with wrong answers, and turns it into a work on
 * request. A week is known by its Monday, and the week number is only worked out for display.
 * enterPapers adds what is lacking, whether a family looks or a teacher does it for a class;
 * makeWeeklyPaper later links the paper to its work through workId.
 */
import { mondayOf } from '@/domain/time/dayRange';
import type { SignedInCall } from '../../calls/call';
import { subjectOf } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import { ownerIdOf } from '../../rules/caller';
import { seatsIn } from '../../rules/classes/seats';
import { madePaperReply, makePaper, paperCode, pickedOf } from '../../rules/papers/makePaper';
import { oncePerTopic, wrongQuestionsOf } from '../../rules/questions/wrongQuestions';
import { openClass } from '../../rules/rights';
import { weekOfYear } from '../../rules/time/weeks';
import { parent, teacher, type Endpoints } from '../endpoint';

/**
 * Each entry joins the question with the fields of its work, which is where the callers get
 * subjectId and gradeId. A question counts in the week of its own time, not in that of the work.
 */
const wrongInWeek = (db: Database, studentId: string, monday: number) =>
  wrongQuestionsOf(db, [studentId])
    .filter(({ time }) => mondayOf(time) === monday)
    .map(({ question }) => ({ question, ...db.works.get(question.workId) }));

/** Enters a paper for each subject in which the student got something wrong this week; gives those of all weeks. */
function enterPapers(db: Database, studentId: string) {
  const monday = mondayOf(Date.now());
  const own = db.weeklyPapers.where((paper) => paper.studentId === studentId);
  // There is an entry for each wrong question, so subjects repeat. Pushing onto own lets the next
  // pass see the new paper: subjects 3, 3 and 5 add two papers, and a second call in the same week
  // with the same mistakes adds none.
  for (const { subjectId } of wrongInWeek(db, studentId, monday))
    if (!own.some((paper) => paper.monday === monday && paper.subjectId === subjectId))
      own.push(db.weeklyPapers.add({ id: db.newId(), studentId, monday, subjectId }));
  return own;
}

/** A student keeps the week's papers from then on, even if his family doesn't look before the week is over. */
function giveToClass({ classId }: { classId?: string }, call: SignedInCall) {
  const { id } = openClass(call, classId);
  // Run for the records it enters; the papers it returns aren't needed here.
  for (const seat of seatsIn(call.db, id)) enterPapers(call.db, seat.studentId);
}

function papersOfChild(_: object, call: SignedInCall) {
  const { db } = call;
  const studentId = ownerIdOf(call);
  // A paper shows only while its week still has a wrong question in its subject. Otherwise it is
  // left out of the reply, but its record stays. isGenerate is 1 until a work is found under
  // workId.
  return enterPapers(db, studentId)
    .filter((paper) => wrongInWeek(db, studentId, paper.monday).some(({ subjectId }) => subjectId === paper.subjectId))
    .sort((a, b) => b.monday - a.monday)
    .map(({ id, monday, subjectId, workId }) => ({
      id,
      subjectId,
      week: weekOfYear(monday),
      subjectDomain: subjectOf(subjectId),
      isGenerate: db.works.find(workId) ? 0 : 1,
    }));
}

function makeWeeklyPaper({ id, outFuseSet }: { id: string; outFuseSet?: string }, call: SignedInCall) {
  const { db } = call;
  const paper = db.weeklyPapers.get(id);
  const { studentId, monday, subjectId } = paper;
  if (studentId !== ownerIdOf(call)) throw forbidden();
  const made = db.works.find(paper.workId);
  // A paper is made once: asking again gives the same work, and a different outFuseSet then has no
  // effect.
  if (made) return madePaperReply(call, made);

  const wrong = wrongInWeek(db, studentId, monday).filter((entry) => entry.subjectId === subjectId);
  // The paper may have been entered earlier and its mistakes be gone since. This also makes sure
  // that wrong[0] can supply the grade below.
  if (!wrong[0]) throw new Refusal('本周没有错题');
  const name = `第${weekOfYear(monday)}周${subjectOf(subjectId)?.name}错题周报`;
  // Several mistakes on one topic should put it on the paper once, so the list is reduced before
  // the work is made.
  const picked = oncePerTopic(wrong.map(({ question }) => pickedOf(question)));
  const work = makePaper(
    call,
    { name, subjectId, gradeId: wrong[0].gradeId, outFuseSet: paperCode(outFuseSet) },
    picked,
  );
  // Set only after makePaper has succeeded, so a failure there leaves the paper open for another
  // try.
  paper.workId = work.id;
  return madePaperReply(call, work);
}

export const weeklyPapers: Endpoints = {
  '/qbms/userWeeklyQbrRest/queryAndAddOwnUserWeeklyQbrs': parent(papersOfChild),
  '/qbms/userWeeklyQbrRest/changeUserWeeklyQbrToQbr': parent(makeWeeklyPaper),
  '/qbms/userWeeklyQbrRest/teacherForceClassUserWeeklyQbr': teacher(giveToClass),
};
