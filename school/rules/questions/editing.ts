import { isDeepStrictEqual } from 'node:util';
import { htmlOf, parseHtml } from '@/domain/text/html';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { isObjective } from '@/domain/works/questionTypes';
import { Refusal } from '../../plain/refusal';
import type { Database } from '../../records/database';
import type { Question, Topic } from '../../records/questions';
import type { Work } from '../../records/works';
import type { School } from '../../school';
import { markAgain } from '../marking/markAgain';
import { topicReply } from './questionReply';
import { answersTo, rowsOf } from './rows';

export type SentRow = Partial<QuestionBankTopicDomain>;

const cleaned = (html: string) => htmlOf(parseHtml(String(html)));

const within = (value: unknown, max: number) =>
  value == null || !Number.isFinite(Number(value)) ? undefined : Math.min(max, Math.max(0, Number(value)));

/** What came back as it was handed out stays as it is stored: the text of a topic includes its sub-questions. */
function edited(topic: Topic, sent: SentRow): Topic {
  const shown = topicReply(topic, { keys: true });
  const content = sent.topicContent ?? sent.showQbtContent ?? shown.topicContent;
  const answer = sent.answerContent ?? shown.answerContent ?? '';
  const isRewritten = content !== shown.topicContent;
  const qbTypeId = Number(sent.qbTypeId) || topic.qbTypeId;
  // The editor gives every question a count, which means nothing without options.
  const optionCount = isObjective(qbTypeId) ? within(sent.optionCount, 7) : undefined;
  return {
    ...topic,
    ...(qbTypeId && { qbTypeId }),
    optionCount: optionCount ?? topic.optionCount,
    ...(isRewritten && { content: cleaned(content), subQuestions: [] }),
    ...((isRewritten || answer !== shown.answerContent) && { answer: cleaned(answer) }),
  };
}

function change(school: School, row: Question, sent: SentRow) {
  const { db } = school;
  const before = db.topics.get(row.topicId);
  const topic = edited(before, sent);
  if (!isDeepStrictEqual(topic, before)) {
    const isShared = db.questions.first((other) => other !== row && other.topicId === row.topicId);
    row.topicId = db.topics.add({ ...topic, isOwn: true, ...(isShared && { id: db.newId() }) }).id;
  }
  const score = row.isTitle === 1 ? (within(sent.score, 1000) ?? row.score) : 0;
  const fullScore = row.score;
  row.score = score;
  row.questionNumber = sent.questionNumber ?? row.questionNumber;
  row.answerLine = within(sent.answerLine, 100) ?? row.answerLine;
  if (score !== fullScore || topic.answer !== before.answer) markAgain(school, row, fullScore);
  return row;
}

/** Keeps a `topicId` that the school has handed out but not stored yet; one of a stored topic opens nothing. */
function create(school: School, { id: workId, subjectId, gradeId }: Work, sent: SentRow): Question {
  const { db } = school;
  const topic = db.topics.add({
    id: sent.topicId && !db.topics.find(sent.topicId) ? sent.topicId : db.newId(),
    subjectId,
    gradeId,
    content: '',
    answer: '',
    analysis: '',
    optionCount: 0,
    subQuestions: [],
    knowledgeIds: [],
  });
  const isTitle = sent.isTitle === 0 || sent.isTitle === 2 ? sent.isTitle : 1;
  const row = db.questions.add({
    id: db.newId(),
    workId,
    topicId: topic.id,
    isTitle,
    questionNumber: '',
    sequence: 0,
    score: 1,
    answerLine: 0,
  });
  return change(school, row, sent);
}

function putInOrder(work: Work, rows: Question[]) {
  rows.forEach((row, place) => {
    row.sequence = place + 1;
    if (!rows.some(({ id }) => id === row.headId)) row.headId = undefined;
  });
  // The addresses of its documents change with this time.
  work.changeTime = Math.max(Date.now(), work.changeTime + 1);
}

/** Adds a row after another, else at the end. */
export function insertRow(school: School, work: Work, sent: SentRow, afterId?: string): Question {
  const rows = rowsOf(school.db, work.id);
  const row = create(school, work, sent);
  putInOrder(work, rows.toSpliced(rows.findIndex(({ id }) => id === afterId) + 1 || rows.length, 0, row));
  return row;
}

/** Changes the rows with an id and creates the others at their place; rows that aren't named stay where they are. */
export function storeRows(school: School, work: Work, list: SentRow[]) {
  const rows = rowsOf(school.db, work.id);
  const placeOf = (id?: string) => rows.findIndex((row) => row.id === id);
  const gone = list.find(({ id }) => id && placeOf(id) < 0);
  if (gone) throw new Refusal(`题目 ${gone.questionNumber ?? ''} 已在别处删除，请在此也删除后再保存`);
  const firstStored = list.find(({ id }) => id);
  let next = firstStored ? placeOf(firstStored.id) : rows.length;
  for (const sent of list) {
    if (sent.id) next = rows.indexOf(change(school, rows[placeOf(sent.id)]!, sent));
    else rows.splice(next, 0, create(school, work, sent));
    next += 1;
  }
  putInOrder(work, rows);
}

/** All or none. The printed pages stay as they are. */
export function deleteRows(db: Database, rows: Question[]) {
  if (rows.some((row) => answersTo(db, row).length > 0)) throw new Refusal('该题已有学生作答，不能删除');
  for (const row of rows) {
    const { id, workId } = row;
    db.questions.remove(row);
    db.boxMarks.removeOf(workId, ({ boxId }) => db.boxes.get(boxId).questionId === id);
    db.boxes.removeOf(workId, ({ questionId }) => questionId === id);
    db.enteredWrongs.removeOf(workId, ({ questionId }) => questionId === id);
  }
  for (const workId of new Set(rows.map((row) => row.workId))) putInOrder(db.works.get(workId), rowsOf(db, workId));
}

/** The list takes the place of all rows; one that has the topic of a stored row is that row. */
export function replaceRows(school: School, work: Work, list: SentRow[]) {
  const { db } = school;
  const left = new Map(rowsOf(db, work.id).map((row) => [row.id, row]));
  const pairs = list.map((sent) => {
    const row = [...left.values()].find(({ topicId }) => topicId === sent.topicId);
    if (row) left.delete(row.id);
    return { sent, row };
  });
  deleteRows(db, [...left.values()]);
  putInOrder(
    work,
    pairs.map(({ sent, row }) => (row ? change(school, row, sent) : create(school, work, sent))),
  );
}
