/*
 * Builds the sections of an answer card, from a range of question numbers or from a stored card,
 * and totals their scores. Both ways give each question an answer text, an option count and a
 * score, so that the check before publishing can measure the answer without looking for gaps. A
 * template's rules are applied here too: it opens as one section without answers, and its score
 * leaves blanks out.
 */
import { answerOptions } from '@/config/constants';
import { defaultOptionCount, hasLetters, isWritten, QbType } from '@/domain/works/questionTypes';
import { sectionScore, type CardQuestion, type QbrTitleDomain } from '@/domain/works/sections';

export type CardSection = QbrTitleDomain<CardQuestion>;

/**
 * `min` also stands in for a stored score that is missing or 0.
 */
export const scoreRange = { min: 1, max: 100 };

/** A template's unanswered questions won't be published, and don't count. */
export const shownScore = (section: CardSection, isTemplate?: boolean) =>
  sectionScore({
    ...section,
    questionBankTopicDomains: section.questionBankTopicDomains.filter(
      ({ qbTypeId, answerContent }) => !isTemplate || isWritten(qbTypeId) || answerContent,
    ),
  });

/** Letters that nobody could see or choose any more leave the answer. */
export function withOptionCount(answer: string | undefined, optionCount: number) {
  const gone: readonly string[] = answerOptions.slice(optionCount);
  // Only an answer made wholly of the capitals A to H is filtered, since written HTML may contain
  // such letters by chance. With three options "ACD" becomes "AC".
  const answerContent = (answer ?? '').replace(/^[A-H]+$/, (letters) =>
    [...letters].filter((letter) => !gone.includes(letter)).join(''),
  );
  return { optionCount, answerContent };
}

interface Batch {
  name: string;
  qbTypeId: number;
  start: number;
  /**
   * Counts too: 3 to 5 makes the questions "3", "4" and "5", and an end before the start makes
   * none.
   */
  end: number;
  optionCount: number;
  score: number;
}

export const batchSection = ({ name, qbTypeId, start, end, optionCount, score }: Batch): CardSection => ({
  name,
  qbTypeId,
  questionBankTopicDomains: Array.from({ length: Math.max(0, end - start + 1) }, (_, place) => ({
    qbTypeId,
    score,
    answerContent: '',
    questionNumber: String(start + place),
    optionCount: hasLetters(qbTypeId) ? optionCount : 2,
  })),
});

/** A stored card for the editor; of a template only the first section, without its answers. */
export const sectionsOfStored = (stored: Partial<QbrTitleDomain>[] | undefined, isTemplate?: boolean): CardSection[] =>
  (stored ?? []).slice(0, isTemplate ? 1 : undefined).map((section) => ({
    name: section.name ?? '',
    qbTypeId: section.qbTypeId,
    questionBankTopicDomains: (section.questionBankTopicDomains ?? []).map((question) => {
      // The question's own type goes before its section's, and is settled first because the
      // default option count depends on it.
      const qbTypeId = question.qbTypeId ?? section.qbTypeId ?? QbType.other;
      // Only these five fields reach the editor; a stored id is dropped. A count or score of 0 is
      // replaced like a missing one, hence `||` instead of `??`.
      return {
        qbTypeId,
        questionNumber: question.questionNumber ?? '',
        answerContent: isTemplate ? '' : (question.answerContent ?? ''),
        optionCount: question.optionCount || defaultOptionCount(qbTypeId),
        score: question.score || scoreRange.min,
      };
    }),
  }));
