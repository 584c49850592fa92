/*
 * Splits a list of rows into sections at its headings, then shapes one section for the reply. The
 * rows must already be in order, because a row joins the section opened last.
 */
import { plainText } from '@/domain/text/html';
import type { Database } from '../../records/database';
import type { Question } from '../../records/questions';
import { totalScoreOf } from './rows';

export interface Section {
  /** None for what stands before the first heading. */
  heading?: Question;
  rows: Question[];
}

export function sectionsOf(rows: Question[]): Section[] {
  const sections: Section[] = [];
  for (const row of rows) {
    // Two headings in a row leave the first with no rows.
    if (row.isTitle === 0) sections.push({ heading: row, rows: [] });
    else if (sections.length === 0) sections.push({ rows: [row] });
    else sections.at(-1)!.rows.push(row);
  }
  return sections;
}

/** A `qbrTitleDomain`. */
export function sectionReply<Row>(db: Database, { heading, rows }: Section, replyOf: (row: Question) => Row) {
  const topic = db.topics.find(heading?.topicId);
  // Without a type on the heading's topic, the first question below lends its own.
  const qbTypeId = topic?.qbTypeId ?? db.topics.find(rows.find(({ isTitle }) => isTitle === 1)?.topicId)?.qbTypeId;
  return {
    name: (heading?.questionNumber ?? '') + plainText(topic?.content ?? ''),
    qbTypeId: qbTypeId?.toString(),
    isShowOwn: heading ? 0 : 1,
    isShowTotalScore: 0,
    allTotalScore: totalScoreOf(rows),
    questionBankTopicDomains: rows.map(replyOf),
  };
}
