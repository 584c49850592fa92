import type { SignedInCall } from '../../calls/call';
import { pdfOf } from '../../drawings/sheetPdf';
import { Refusal } from '../../plain/refusal';
import type { BasketEntry } from '../../records/baskets';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import type { Work } from '../../records/works';
import { organIdOf } from '../caller';
import { similarTopics } from '../questions/similar';
import { addWork } from '../works/addWork';
import { documentsOf } from './documents';
import { paperOf } from './paper';

/** A topic on its way into a paper. */
interface Picked {
  topicId: string;
  /** Where it was picked, or the question that it resembles: it takes that one's score and room. */
  source?: Question;
  /** In individual papers: whose it is. */
  studentId?: string;
}

type PaperFields = Pick<Work, 'name' | 'subjectId' | 'gradeId'> & Partial<Work> & { outFuseSet: string };

export const pickedOf = (source: Question): Picked => ({ topicId: source.topicId, source });

export const pickedInBasket = (db: Database, entries: BasketEntry[]) =>
  entries.map(({ questionId, topicId, masterTopicId }): Picked => {
    // As it reads now: it may have been rewritten since it was picked.
    const question = db.questions.find(questionId);
    return question
      ? pickedOf(question)
      : { topicId, source: db.questions.first((master) => master.topicId === masterTopicId) };
  });

/** For one paper: gives the first topic like a question that its student doesn't get yet, beside those `held`. */
export function similarOnce(db: Database, held: Picked[] = []) {
  const given = [...held];
  return (picked: Picked): Picked[] => {
    const first = similarTopics(db, db.topics.get(picked.topicId)).find(
      ({ id }) => !given.some(({ topicId, studentId }) => topicId === id && studentId === picked.studentId),
    );
    const like = first ? [{ ...picked, topicId: first.id }] : [];
    given.push(...like);
    return like;
  };
}

/** The first character of the code keeps the question itself, a third of "0" adds one like it. */
function withOptions(db: Database, picked: Picked[], [original, , similar]: string) {
  const similarTo = similarOnce(db, picked);
  return picked.flatMap((one) => {
    const like = similar === '0' ? similarTo(one) : [];
    return original === '0' && like.length > 0 ? like : [one, ...like];
  });
}

const plain = { score: 5, answerLine: 0 };

/** Copies of the questions, numbered from 1 for each student; a shared stem comes along, once. */
function rowsOfPaper(db: Database, workId: string, picked: Picked[], outFuseSet: string): Question[] {
  if (picked.length === 0) throw new Refusal('至少需要选中一道题目');
  const rows: Question[] = [];
  function add(fields: Omit<Question, 'id' | 'workId' | 'sequence'>) {
    rows.push({ ...fields, id: db.newId(), workId, sequence: rows.length + 1 });
    return rows.at(-1)!;
  }
  let stem: Question | undefined;
  let number = 0;
  withOptions(db, picked, outFuseSet).forEach(({ topicId, source, studentId }) => {
    if (studentId !== rows.at(-1)?.studentId) {
      stem = undefined;
      number = 0;
    }
    const head = db.questions.find(source?.topicId === topicId ? source.headId : undefined);
    if (!head) stem = undefined;
    else if (head.topicId !== stem?.topicId)
      stem = add({ topicId: head.topicId, isTitle: 2, questionNumber: '', score: 0, answerLine: 0, studentId });
    const { score, answerLine } = source ?? plain;
    add({ topicId, isTitle: 1, questionNumber: `${++number}.`, score, answerLine, headId: stem?.id, studentId });
  });
  return rows;
}

/** A new work of the caller's, ready to print, in the textbook of its first question. */
export function makePaper(call: SignedInCall, fields: PaperFields, picked: Picked[]): Work {
  const { db } = call;
  const id = db.newId();
  const rows = rowsOfPaper(db, id, picked, fields.outFuseSet);
  const { subjectId, gradeId, editionId, semester } = db.works.find(picked[0]!.source?.workId) ?? fields;
  const work = addWork(call, { ...fields, id, isCreate: 1, subjectId, gradeId, editionId, semester });
  work.exportTime = work.changeTime;
  for (const row of rows) db.questions.add(row);
  return work;
}

/** The same pages, of which no work is kept. */
export function previewPaper(call: SignedInCall, { name, outFuseSet }: PaperFields, picked: Picked[]) {
  const { db, school, origin } = call;
  const sheets = paperOf(db, { name, outFuseSet, organId: organIdOf(call) }, rowsOfPaper(db, '', picked, outFuseSet));
  return {
    qbrName: name,
    qbrUrl: origin + school.files.addNamed(`${name}.pdf`, 'application/pdf', () => pdfOf(sheets)),
  };
}

export function madePaperReply({ origin }: SignedInCall, work: Work) {
  const { wordUrl, answerUrl } = documentsOf(origin, work);
  return { qbrId: work.id, qbrName: work.name, qbrUrl: wordUrl, answerUrl };
}

/** Without one it is the usual paper. */
export function paperCode(sent: unknown = '111110') {
  if (typeof sent !== 'string' || !/^[012]{6}$/.test(sent)) throw new Refusal('试卷版式不正确');
  return sent;
}
