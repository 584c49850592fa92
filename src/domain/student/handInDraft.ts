import type { PickedImage } from '@/domain/shell/pickedImage';
import { answerOf, isLocked, shownSections, type AnswerSheet, type Choices } from './submission';

/** A photographed page; it has its address once the school holds it, which may be long before the hand-in. */
export type Page = PickedImage & { photoUrl?: string };

type Answers = Record<string, string>;

/** What was chosen and photographed for a hand-in, and isn't handed in. */
export interface Draft {
  choices: Choices;
  photos: Page[];
  /** The answers and pages that the school may have as far as this draft knows. */
  known: { answers: Answers[]; pages: string[] };
}

export const emptyDraft: Draft = { choices: {}, photos: [], known: { answers: [], pages: [] } };

/** By question, of those that can still be changed. */
const answersIn = (sheet: AnswerSheet, choices: Choices = {}): Answers =>
  Object.fromEntries(
    shownSections(sheet)
      .flatMap(({ questions }) => questions)
      .filter((question) => !isLocked(question))
      .map((question) => [question.id, answerOf(question, choices)]),
  );

const agree = (stored: Answers, known: Answers) =>
  Object.entries(stored).every(([id, answer]) => answer === (known[id] ?? ''));

/** As it stands beside the school's newest reply: it gives way to what was handed in elsewhere since. */
export function besideSheet({ choices, photos, known }: Draft, sheet: AnswerSheet): Draft {
  const answers = answersIn(sheet);
  const pages = (sheet.qbrPhotoDomains ?? []).map(({ photoUrl }) => photoUrl);
  const areKnown = known.answers.some((each) => agree(answers, each));
  const ours = [...known.pages, ...photos.map(({ photoUrl }) => photoUrl)];
  return {
    choices: areKnown ? choices : {},
    photos: pages.every((page) => ours.includes(page))
      ? photos.filter(({ photoUrl }) => !photoUrl || !pages.includes(photoUrl))
      : [],
    known: { answers: areKnown ? known.answers : [answers], pages },
  };
}

/** As it is sent: should the reply be lost, these answers are no one else's. */
export const asSent = (draft: Draft, sheet: AnswerSheet): Draft => ({
  ...draft,
  known: { ...draft.known, answers: [...draft.known.answers, answersIn(sheet, draft.choices)] },
});
