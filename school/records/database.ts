import { createHash } from 'node:crypto';
import { answerTables } from './answers';
import { basketTables } from './baskets';
import { bookTables } from './books';
import { classTables } from './classes';
import { classroomTables } from './classroom';
import { evaluationTables } from './evaluation';
import { gameTables } from './games';
import { layingTables } from './laying';
import { lessonTables } from './lessons';
import { penTables } from './pens';
import { peopleTables } from './people';
import { printedPageTables } from './printedPages';
import { questionTables } from './questions';
import { researchTables } from './research';
import { textbookTables } from './textbooks';
import { workTables } from './works';

/** Times are milliseconds since 1970, mobile numbers texts, ids long texts that say nothing about what they name. */
export function newDatabase() {
  let count = 0;
  let lastPageId = 1200;
  return {
    ...peopleTables(),
    ...classTables(),
    ...evaluationTables(),
    ...gameTables(),
    ...penTables(),
    ...textbookTables(),
    ...workTables(),
    ...questionTables(),
    ...printedPageTables(),
    ...bookTables(),
    ...layingTables(),
    ...answerTables(),
    ...basketTables(),
    ...researchTables(),
    ...lessonTables(),
    ...classroomTables(),
    /** Long and unlike each other, and the same again after a reset. */
    newId: () => idOf(`record ${++count}`),
    /** Never one that was given out before: somebody's strokes may still lie under it. */
    newPageId: () => ++lastPageId,
  };
}

export type Database = ReturnType<typeof newDatabase>;

/** The id that a name stands for: seeded records keep theirs whatever is seeded beside them. */
export function idOf(name: string): string {
  const bits = BigInt(`0x${createHash('sha256').update(name).digest('hex').slice(0, 15)}`);
  return String(10n ** 17n + (bits % (9n * 10n ** 17n)));
}
