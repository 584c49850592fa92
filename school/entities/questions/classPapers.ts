/*
 * Makes papers from the questions that students of chosen classes got wrong, and sends a teacher's
 * existing work to classes. There is either one paper for each layer of students or a single paper
 * that holds every student's own questions. Both kinds rely on screened, which checks the request
 * and returns the shared fields with two helpers: wrongOf picks the questions for some students,
 * and give publishes the finished paper to them.
 */
import { MakeType } from '@/domain/papers/paperOptions';
import type { SignedInCall } from '../../calls/call';
import { Refusal } from '../../plain/refusal';
import type { PublishSettings, Work } from '../../records/works';
import { seatsIn } from '../../rules/classes/seats';
import { madePaperReply, makePaper, paperCode, pickedOf } from '../../rules/papers/makePaper';
import {
  classWrongQuestions,
  screenedStudentIds,
  screener,
  type Screening,
} from '../../rules/questions/classWrongQuestions';
import { isClassOpenTo } from '../../rules/rights';
import { ownPublications, ownWork } from '../../rules/works/access';
import { proposedName } from '../../rules/works/proposedName';
import { publish, settingsOf } from '../../rules/works/publishing';
import { isJudged } from '../../rules/works/studentState';
import { teacher, type Endpoints } from '../endpoint';

interface ReelsRequest extends Screening, Partial<PublishSettings> {
  customName?: string;
  outFuseSet?: string;
  qrType?: number;
  /** Bounds of the layers in percent. */
  layereds?: number[] | null;
}

function sendToClasses({ id, ctchClassIds }: { id: string; ctchClassIds?: string[] }, call: SignedInCall) {
  const work = ownWork(call, { qbId: id });
  if (!ctchClassIds?.length) throw new Refusal('请选择班级');
  // Classes where the caller has published this work already are left out, so sending it again
  // doesn't publish it twice there.
  const lacking = ctchClassIds.filter((classId) => ownPublications(call, work, classId).length === 0);
  publish(
    call,
    work,
    lacking.map((classId) => ({ ...work.publishSettings, classId })),
  );
}

/** Checks a request for papers of wrong questions, and gives what both kinds are made with. */
function screened(request: ReelsRequest, call: SignedInCall, makeType: MakeType) {
  const { db } = call;
  const { subjectId = '', gradeId = '', ctchClassIds = [], pushErrorCount } = request;
  const settings = settingsOf(request);
  const wrong = classWrongQuestions(call, request);
  if (wrong.length === 0) throw new Refusal('此条件未查询到错题，无法出卷');
  // A class that isn't open to the caller is dropped silently, but an open one of another organ
  // refuses the whole request.
  const classes = db.classes.where((entry) => ctchClassIds.includes(entry.id) && isClassOpenTo(call, entry));
  if (classes.some(({ organId }) => organId !== call.session.organId)) throw new Refusal('请选择本校的班级');
  return {
    fields: {
      name: request.customName?.trim() || proposedName(call, { ...request, makeType }),
      subjectId,
      gradeId,
      outFuseSet: paperCode(request.outFuseSet),
      qrType: Number(request.qrType) === 2 ? 2 : 1,
      makeType,
    },
    // Picks what at least one of these students got wrong. The cut comes after the filter, so
    // pushErrorCount holds for each call: with 5, every layer or every student gets up to five
    // questions. A missing count, or one not above 0, sets no limit.
    wrongOf: (studentIds: string[]) =>
      wrong
        .filter(({ wrongIds }) => studentIds.some((id) => wrongIds.has(id)))
        .slice(0, Number(pushErrorCount) > 0 ? pushErrorCount : undefined)
        .map(({ question }) => pickedOf(question)),
    give(work: Work, students: string[]) {
      // Narrows each class to the given students who sit in it, and leaves out a class with none
      // of them.
      const sets = classes.flatMap(({ id: classId }) => {
        const seats = seatsIn(db, classId).filter((seat) => students.includes(seat.studentId));
        return seats.length > 0 ? { ...settings, classId, studentIds: seats.map(({ studentId }) => studentId) } : [];
      });
      publish(call, work, sets);
      return madePaperReply(call, work);
    },
  };
}

/** The students of each layer, the top one first, by their share of right answers in the screened works. */
function layersOf(request: ReelsRequest, call: SignedInCall): string[][] {
  const { db } = call;
  const bounds = request.layereds ?? [];
  // The bounds must rise from 0 to 100, so that every share has exactly one layer: [0, 60, 100]
  // passes, [0, 60, 60, 100] doesn't, nor does an empty list.
  if (bounds[0] !== 0 || bounds.at(-1) !== 100 || !bounds.slice(1).every((bound, place) => bound > bounds[place]!))
    throw new Refusal('分层区间不正确');
  const screenedIds = new Set(db.questions.where(screener(call, request)).map(({ id }) => id));
  const judged = db.answers.where((answer) => isJudged(answer) && screenedIds.has(answer.questionId));
  const layers = bounds.slice(1).map((): string[] => []);
  for (const id of screenedStudentIds(call, request)) {
    const own = judged.filter(({ studentId }) => studentId === id);
    // Without judged answers the share would be 0 / 0, so these students are in no layer.
    if (own.length === 0) continue;
    // isCorrect 0 counts as right: 6 such answers out of 8 give 75.
    const share = (100 * own.filter(({ isCorrect }) => isCorrect === 0).length) / own.length;
    // With bounds 0, 60, 85 and 100 the lower ones are 0, 60 and 85, so a share of 75 lands in the
    // middle layer. 100 itself is no lower bound, and a full share joins the layer from 85.
    layers[bounds.slice(0, -1).findLastIndex((lower) => lower <= share)]!.push(id);
  }
  return layers.reverse();
}

function layeredPapers(request: ReelsRequest, call: SignedInCall) {
  const layers = layersOf(request, call);
  const { fields, wrongOf, give } = screened(request, call, MakeType.layered);
  // A layer without picks gets no paper but keeps its number: if the second of three is empty, the
  // papers are numbered 1 and 3.
  const papers = layers.flatMap((students, place) => {
    const picked = wrongOf(students);
    if (picked.length === 0) return [];
    return give(makePaper(call, { ...fields, name: `${fields.name}（第${place + 1}层）` }, picked), students);
  });
  if (papers.length === 0) throw new Refusal('此条件未查询到错题，无法出卷');
  return papers;
}

function individualPapers(request: ReelsRequest, call: SignedInCall) {
  const { fields, wrongOf, give } = screened(request, call, MakeType.individual);
  // Each pick carries its student, so a question that two students got wrong is in the paper
  // twice, once for each.
  const picked = screenedStudentIds(call, request).flatMap((studentId) =>
    wrongOf([studentId]).map((one) => ({ ...one, studentId })),
  );
  // The ids repeat, once for each pick, which does no harm because give only asks whether a
  // student is among them. Students without wrong questions aren't sent the paper.
  return give(
    makePaper(call, fields, picked),
    picked.map(({ studentId }) => studentId),
  );
}

export const classPapers: Endpoints = {
  '/qbms/qbRest/addClassStudentsUnifyReels': teacher(sendToClasses),
  '/qbms/qbRest/addClassStudentsLayeredReels': teacher(layeredPapers),
  '/qbms/qbRest/addClassStudentsIdiReels': teacher(individualPapers),
};
