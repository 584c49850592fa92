/*
 * Plays out how a class hands in one publication. For each student who takes part it draws one set
 * of attempts, and the ink on the pages, the stored answers, the teacher's marks and the flagged
 * model answers are all derived from that set, so they agree with each other. Pages and boxes of
 * the work have to be in the database beforehand, because ink, marks and model pictures are placed
 * by them. Within a student, answers come before model flags, which are written onto stored
 * answers.
 */
import { drawInk } from '../../drawings/inkPicture';
import type { SheetBox } from '../../drawings/sheet';
import { handwrite } from '../../pens/handwriting';
import { chanceOf } from '../../plain/chance';
import type { Answer, Verdict } from '../../records/answers';
import type { PrintedPage } from '../../records/printedPages';
import type { Publication, Work } from '../../records/works';
import type { Stores } from '../stores';
import { past } from '../times';
import { seedWriting } from '../writing';
import { abilityOf, attempt, isRightIn, writtenText, type Attempt } from './attempts';
import { placed, verdictMarks } from './marks';
import type { WorkPlan } from './plan';
import type { Asked } from './questions';

/**
 * The number runs against the boolean: 0 stands for right and 1 for wrong.
 */
const verdictOf = (isRight: boolean): Verdict => (isRight ? 0 : 1);

/** There are thousands of such records, and hashing an id for each would slow every reset. */
const idOfBoth = (id: string, studentId: string) => id.slice(0, 9) + studentId.slice(9);

/** What one student has done with a work. */
interface Done {
  work: Work;
  studentId: string;
  time: number;
  /**
   * Keyed by question id, since boxes know their question only by that.
   */
  attempts: Map<string, Attempt>;
}

const inkIn = ({ studentId, attempts }: Done, { questionId, part, blanks }: SheetBox) =>
  handwrite(studentId, writtenText(attempts.get(questionId)!, part), blanks);

/** Whoever hands in looks over the first page last. */
function addWriting({ strokes }: Stores, done: Done, pages: PrintedPage[]) {
  // Times are in milliseconds, five minutes a page: the third page is written ten minutes before
  // the hand-in.
  pages.forEach((page, place) =>
    seedWriting(strokes, done.studentId, page, done.time - place * 300_000, () =>
      page.sheet.boxes.flatMap((box) => inkIn(done, box)),
    ),
  );
}

/** The machine judges choices as they come in; the rest waits for the teacher. */
function addAnswers({ db }: Stores, done: Done, marking?: Pick<Answer, 'judgeId' | 'judgeTime'>) {
  const { work, studentId, time, attempts } = done;
  for (const [questionId, tried] of attempts) {
    const { chosen, isRight, score, seconds, topic } = tried;
    const isByMachine = chosen !== undefined;
    // An open question that no teacher has marked gets no answer record at all, rather than one
    // without a verdict.
    if (!isByMachine && !marking) continue;
    // Parts count from 0. With 9 of 15 points and three sub-questions, wrongFrom is floor((0.6 +
    // 0.2) * 3) = 2, so the first two are right and the third is wrong.
    const subVerdicts = topic.subQuestions.map(({ id }, part) => [id, verdictOf(isRightIn(tried, part))] as const);
    db.answers.add({
      id: idOfBoth(questionId, studentId),
      workId: work.id,
      questionId,
      studentId,
      isCorrect: verdictOf(isRight),
      userScore: score,
      userAnswer: chosen,
      seconds,
      judgeTime: marking?.judgeTime ?? time,
      judgeId: isByMachine ? undefined : marking?.judgeId,
      remark: isByMachine ? 'autoCorrect' : undefined,
      subVerdicts: subVerdicts.length > 0 ? Object.fromEntries(subVerdicts) : undefined,
    });
  }
}

/** Each box of a question carries the question's score, as the teacher gives it. */
function addMarks({ db }: Stores, { work, studentId, attempts }: Done) {
  for (const box of db.boxes.of(work.id)) {
    const tried = attempts.get(box.questionId)!;
    if (tried.chosen !== undefined) continue;
    // childQuestionId counts from 1, isRightIn from 0.
    const isRight = isRightIn(tried, box.childQuestionId - 1);
    // In a question with 9 of 15 points, the boxes of its right parts carry 15 and those of its
    // wrong parts 9.
    const score = isRight ? tried.question.score : tried.score;
    const id = idOfBoth(box.id, studentId);
    const isLast = box.childQuestionId >= tried.topic.subQuestions.length;
    // verdictMarks puts the written score second, so cutting to one mark keeps it off all but the
    // last sub-question's box.
    const marks = placed(box, verdictMarks(box, isRight, score).slice(0, isLast ? 2 : 1));
    db.boxMarks.add({ id, workId: work.id, boxId: box.id, studentId, isCorrect: verdictOf(isRight), score, marks });
  }
}

/**
 * The question must stand on a page of the work, and its answer must already be stored, which for
 * an open question means that the student has been marked.
 */
function flagModel({ db, files }: Stores, done: Done, { question }: Asked, kind: 'perfect' | 'misexplain') {
  const boxes = db.pages.of(done.work.id).flatMap(({ sheet }) => sheet.boxes);
  const box = boxes.find(({ questionId }) => questionId === question.id)!;
  const [first] = box.blanks;
  // The picture begins at the answer, and is as flat as one that is cut from a question's box.
  const isRuled = box.blanks.length > 1;
  const x = first!.x - (isRuled ? 40 : 750);
  const y = first!.y - 150;
  // A ruled answer reaches down to the bottom edge of its box, wherever y begins; a single blank
  // gets a fixed strip.
  const area = { x, y, width: 1600, height: isRuled ? box.y + box.height - y : 220 };
  const draw = () => drawInk(area, { ruled: box.blanks, written: inkIn(done, box) });
  db.answers.get(idOfBoth(question.id, done.studentId)).model = {
    kind,
    path: files.addLater('image/png', 'png', draw),
  };
}

/** The students of a class answer as their abilities have it, and the teacher marks as far as the plan says. */
export function addHandIns(stores: Stores, plan: WorkPlan, publication: Publication, asked: Asked[]) {
  const { db } = stores;
  const { handedIn = 0, missing = [], pupils = {}, models = [], made, due = made - 1, marked } = plan;
  if (handedIn === 0) return;
  const work = db.works.get(publication.workId);
  const { classNum } = db.classes.get(publication.classId);
  const pages = db.pages.of(work.id);
  const [markedOn, markedFrom = 1] = marked ?? [];
  // Compared with undefined because 0 is a valid day: today.
  const marking =
    markedOn === undefined ? undefined : { judgeId: publication.teacherId, judgeTime: past(markedOn, 18) };
  // Work due on the day it was made is in by 16, which leaves time for marking at 18 that same
  // day.
  const lastHandIn = past(made, due === made ? 16 : 20);

  for (const { studentId, studentNum } of db.classStudents.where(({ classId }) => classId === publication.classId)) {
    const pupil = classNum * 100 + Number(studentNum);
    const chance = chanceOf(`${plan.name} ${studentId}`);
    const given = pupils[pupil];
    // An empty list in pupils also counts as given, so it secures the hand-in without fixing an
    // answer. Being in missing outweighs both.
    if (missing.includes(pupil) || (chance() > handedIn && !given)) continue;

    const ability = abilityOf(studentId, classNum);
    const answers = given === 'unread' ? [] : given;
    // Answers are given by place: ['A', 'A'] settles questions 1 and 2, and the rest follow
    // ability. A given 0 holds, as only undefined falls through. All draws come from the student's
    // one stream, so changing their order changes his results.
    const tried = asked.map((each, place) => attempt(each, ability, chance, answers?.[place]));
    // Up to 119 minutes before the last hand-in, but not before the work opens.
    const time = Math.max(publication.settings.startTime, lastHandIn - Math.floor(chance() * 120) * 60_000);
    const done = { work, studentId, time, attempts: new Map(tried.map((each) => [each.question.id, each])) };
    const by = pages.length > 0 ? 'pen' : 'app';
    db.handIns.add({ id: idOfBoth(work.id, studentId), workId: work.id, studentId, time, by, photos: [] });
    addWriting(stores, done, pages);
    // The hand-in and its ink stay, while answers and marks are left out.
    if (given === 'unread') continue;

    // With marked: [0, 25], students 1 to 24 have only their choices judged.
    const isMarked = marking && Number(studentNum) >= markedFrom;
    addAnswers(stores, done, isMarked ? marking : undefined);
    if (isMarked) addMarks(stores, done);
    // Question numbers in a plan start at 1, places in asked at 0.
    for (const [number, kind, whose] of models) if (whose === pupil) flagModel(stores, done, asked[number - 1]!, kind);
  }
}
