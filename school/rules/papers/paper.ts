import { answerOptions } from '@/config/constants';
import { sum } from '@/domain/numbers';
import { hasLetters, isType, QbType } from '@/domain/works/questionTypes';
import { setPages, type Paper, type PaperRow } from '../../drawings/setPages';
import type { Sheet } from '../../drawings/sheet';
import type { Database } from '../../records/database';
import type { Question, Topic } from '../../records/questions';
import type { Work } from '../../records/works';
import { keyOf, labelled } from '../questions/questionReply';

/** What a document needs of a work; that of a preview is stored nowhere. */
interface PaperHead extends Pick<Work, 'name' | 'organId' | 'bankId' | 'outFuseSet'> {
  /** Of individual papers: says of none whose it is. */
  isNameless?: boolean;
}

/** A card's question has no text, only its options to tick or room to write. */
function cardContent(topic: Topic): string {
  if (isType(topic.qbTypeId, QbType.judge)) return '［对］\u3000［错］';
  if (!hasLetters(topic.qbTypeId)) return isType(topic.qbTypeId, QbType.fillIn) ? '_'.repeat(29) : '';
  return answerOptions
    .slice(0, topic.optionCount)
    .map((letter) => `［${letter}］`)
    .join('\u3000');
}

function scoreNote(following: Question[]): string {
  const end = following.findIndex(({ isTitle }) => isTitle === 0);
  const scores = following.slice(0, end < 0 ? undefined : end).flatMap((row) => (row.isTitle === 1 ? row.score : []));
  const total = sum(scores);
  if (total === 0) return '';
  return scores.length > 1 && new Set(scores).size === 1 ? `（每题${scores[0]}分，共${total}分）` : `（共${total}分）`;
}

/** A heading is one line, whatever paragraphs an editor has put around it. */
const inline = (html: string) => html.replace(/<\/?p\b[^>]*>/gi, '');

function printedRow(db: Database, question: Question, following: Question[]): PaperRow {
  const { id, isTitle, answerLine } = question;
  const number = String(question.questionNumber);
  const topic = db.topics.get(question.topicId);
  const { content, subQuestions } = topic;
  if (isTitle === 2) return { is: 'stem', html: content };
  if (isTitle === 0)
    return { is: 'heading', number, html: inline(content) + (/\d\s*分/.test(content) ? '' : scoreNote(following)) };
  const html = content || cardContent(topic);
  const lines = answerLine || (html ? 0 : 4);
  const share = (place: number) => Math.floor((lines + place) / subQuestions.length);
  const parts = subQuestions.map((part, place) => ({ html: part.content, lines: share(place) }));
  return { is: 'question', id, number, html, lines, parts };
}

function keyRow(db: Database, { id, isTitle, questionNumber, topicId }: Question, closed?: Set<string>): PaperRow[] {
  const number = String(questionNumber);
  const topic = db.topics.get(topicId);
  const { content, analysis } = topic;
  if (isTitle !== 1) return isTitle === 0 ? [{ is: 'heading', number, html: inline(content) }] : [];
  if (closed?.has(topicId)) return [{ is: 'question', id, number, html: '答案暂未公布' }];
  const key = keyOf(topic) || '略';
  const html = labelled('答案：', key) + (analysis && `<br>${labelled('解析：', analysis)}`);
  return [{ is: 'question', id, number, html }];
}

/** Individual papers stand one after the other, each under its student's name. */
function set(db: Database, head: PaperHead, questions: Question[], make: (own: Question[]) => Partial<Paper>): Sheet[] {
  const organ = (db.organs.find(head.organId) ?? db.banks.find(head.bankId))?.name ?? '';
  const inOrder = questions.toSorted((a, b) => a.sequence - b.sequence);
  return [...new Set(inOrder.map(({ studentId }) => studentId))].flatMap((studentId) => {
    const name = head.isNameless ? undefined : db.students.find(studentId)?.name;
    const own = inOrder.filter((question) => question.studentId === studentId);
    return setPages({ title: head.name, organ, rows: [], ...make(own), ...(name && { subtitle: `姓名：${name}` }) });
  });
}

/** The questions on pages, in the work's layout. */
export const paperOf = (db: Database, head: PaperHead, questions: Question[]): Sheet[] =>
  set(db, head, questions, (own) => ({
    outFuseSet: head.outFuseSet,
    rows: own.map((question, place) => printedRow(db, question, own.slice(place + 1))),
  }));

/** Their keys and analyses on pages, but for those of the `closed` topics. */
export const keysOf = (db: Database, head: PaperHead, questions: Question[], closed?: Set<string>): Sheet[] =>
  set(db, head, questions, (own) => ({
    subtitle: '参考答案',
    rows: own.flatMap((question) => keyRow(db, question, closed)),
  }));

/** A card to answer the questions on, apart from their texts. */
export const answerCardOf = (db: Database, head: PaperHead, questions: Question[]): Sheet[] =>
  set(db, head, questions, (own) => ({
    title: `${head.name} 答题卡`,
    rows: own
      .filter(({ isTitle }) => isTitle === 1)
      .map(({ id, questionNumber, topicId, answerLine }) => {
        const html = cardContent(db.topics.get(topicId));
        return { is: 'question', id, number: String(questionNumber), html, lines: html ? 0 : answerLine || 4 };
      }),
  }));
