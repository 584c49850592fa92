/*
 * Turns the sections of a plan into database rows. Headings, stems and questions all become
 * question rows of the work in one running sequence, and each row points to a topic that holds the
 * content. What comes back are the questions alone, in order and paired with their exercises, so
 * that answers can later be made up for them by place.
 */
import { escapeText } from '@/domain/text/html';
import { defaultOptionCount, QbType } from '@/domain/works/questionTypes';
import { figureHtml } from '../../drawings/figure';
import { idOf, type Database } from '../../records/database';
import type { Question, Topic } from '../../records/questions';
import type { Textbook } from '../../records/textbooks';
import type { Work } from '../../records/works';
import { letters, type Exercise, type Section } from '../exercises/exercise';
import { knowledgeId } from '../textbooks';

/** A question with what pupils write there. */
export interface Asked {
  question: Question;
  topic: Topic;
  exercise: Exercise;
}

/**
 * A stated type wins; otherwise choices make it a single choice, writing lines a worked answer,
 * and neither a blank to fill in.
 */
const typeOf = ({ type, choices, lines }: Exercise) =>
  type ?? (choices ? QbType.single : lines ? QbType.worked : QbType.fillIn);

const paragraph = (text: string) => `<p>${escapeText(text)}</p>`;

function contentOf({ text, figure, choices = [] }: Exercise): string {
  if (!text) return '';
  const options = choices.map((choice, place) => paragraph(`${letters[place]}. ${choice}`));
  return [paragraph(text), figure ? `<p>${figureHtml(figure)}</p>` : '', ...options].join('');
}

/** The same exercise is the same topic in every work; `name` tells apart those without a text. */
export function addTopic(db: Database, { subjectId, gradeId }: Textbook, exercise: Exercise, name = ''): Topic {
  const { text, choices, key, analysis, points = [], parts = [], lines } = exercise;
  // The choices are part of the id, so equal texts with different options stay apart. The key is
  // not: changing only the answer keeps the topic.
  const id = idOf(`topic ${text ? text + choices : name}`);
  const qbTypeId = typeOf(exercise);
  // Escaping comes first, or the inserted line breaks would be escaped as well.
  const answerOf = (written: string) => escapeText(written).replaceAll('\n', lines ? '<br>' : '；');
  return db.topics.add({
    id,
    subjectId,
    gradeId,
    qbTypeId,
    content: contentOf(exercise),
    answer: parts.map((part, place) => `（${place + 1}）${answerOf(part.key)}`).join('<br>') || answerOf(key),
    analysis: escapeText(analysis),
    optionCount: choices?.length ?? defaultOptionCount(qbTypeId),
    subQuestions: parts.map((part, place) => ({
      id: idOf(`part ${id} ${place}`),
      content: paragraph(part.text),
      answer: answerOf(part.key),
    })),
    knowledgeIds: points.map(knowledgeId),
  });
}

export function addQuestions(db: Database, work: Work, sections: Section[]): Asked[] {
  const { id: workId, subjectId, gradeId } = work;
  const asked: Asked[] = [];
  let sequence = 0;
  // The id raises the counter before sequence is read, so both carry the same number; swapping the
  // two would set them one apart.
  const addRow = (row: Pick<Question, 'topicId' | 'isTitle' | 'questionNumber'> & Partial<Question>) =>
    db.questions.add({ id: idOf(`row ${workId} ${++sequence}`), workId, sequence, score: 0, answerLine: 0, ...row });
  function addHeading(isTitle: 0 | 2, questionNumber: string, content: string, qbTypeId?: number) {
    const { id: topicId } = db.topics.add({
      id: idOf(`heading ${workId} ${sequence}`),
      subjectId,
      gradeId,
      qbTypeId,
      content,
      answer: '',
      analysis: '',
      optionCount: 0,
      subQuestions: [],
      knowledgeIds: [],
    });
    return addRow({ topicId, isTitle, questionNumber });
  }

  for (const [title, score, exercises, stem] of sections) {
    // 一、选择题 splits into 一、 and 选择题, at the first separator. A title without one, or with nothing
    // after it, throws here.
    const [, numeral = '', name = ''] = /^(.+?(?:、|\. ))(.+)$/.exec(title)!;
    // The heading takes its type from the first exercise, so a section can't be empty.
    addHeading(0, numeral.trim(), name, typeOf(exercises[0]!));
    // A stem gets a row of its own below the heading, and the section's questions refer to it by
    // headId.
    const headId = stem && addHeading(2, '', paragraph(stem)).id;
    for (const exercise of exercises) {
      // Numbers run on across sections and skip headings. In 一元二次方程巩固练习, question 6 is row 10,
      // after three headings, a stem and five questions.
      const number = asked.length + 1;
      const topic = addTopic(db, work, exercise, `${workId} ${number}`);
      const questionNumber = topic.content ? `${number}.` : `${number}`;
      const question = addRow({
        topicId: topic.id,
        isTitle: 1,
        questionNumber,
        score,
        answerLine: exercise.lines ?? 0,
        headId,
      });
      asked.push({ question, topic, exercise });
    }
  }
  return asked;
}
