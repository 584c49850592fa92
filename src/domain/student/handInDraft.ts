import { idsOf } from '@/domain/account/user';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { plainAddress } from '@/domain/text/text';
import type { WorkPhoto } from './report';
import { answerOf, isLocked, shownSections, type AnswerSheet, type Choices } from './submission';

/** A photographed page; it has its address once the school holds it, which may be long before the hand-in. */
export type Page = PickedImage & { photoUrl?: string };

type Answers = Record<string, string>;

/** What was chosen and photographed for a hand-in, and isn't handed in. */
export interface Draft {
  choices: Choices;
  photos: Page[];
  /** The answers that the school may have as far as this draft knows, and the ids of its pages. */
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
  const pages = sheet.qbrPhotoDomains ?? [];
  const areKnown = known.answers.some((each) => agree(answers, each));
  // Of a hand-in whose reply was lost, only the address is known.
  const isStored = (photo: Page, page: WorkPhoto) =>
    !!photo.photoUrl && plainAddress(photo.photoUrl) === plainAddress(page.photoUrl);
  const isOurs = (page: WorkPhoto) => known.pages.includes(page.id) || photos.some((photo) => isStored(photo, page));
  return {
    choices: areKnown ? choices : {},
    photos: pages.every(isOurs) ? photos.filter((photo) => !pages.some((page) => isStored(photo, page))) : [],
    known: { answers: areKnown ? known.answers : [answers], pages: idsOf(pages) },
  };
}

/** As it is sent: should the reply be lost, these answers are no one else's. */
export const asSent = (draft: Draft, sheet: AnswerSheet): Draft => ({
  ...draft,
  known: { ...draft.known, answers: [...draft.known.answers, answersIn(sheet, draft.choices)] },
});
