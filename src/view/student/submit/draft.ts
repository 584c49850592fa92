import { useEffect, useState } from 'react';
import type { ChildsWork } from '@/api/works/submitWork';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { shownSections, type AnswerSheet, type Choices } from '@/domain/student/submission';
import { files } from '@/platform/files/files';
import { getLoginStatus } from '@/store/loginState';

/** What was chosen and picked for a hand-in, and isn't sent. */
export interface Draft {
  choices: Choices;
  photos: PickedImage[];
}

/** Where the present child's lies: beside the photos, which a logout deletes. */
export const draftPath = ({ questionRegroupId, periodId = '' }: ChildsWork) =>
  `${files.folders.cache}/hand-in/${getLoginStatus().student?.id} ${questionRegroupId} ${periodId}`;

/** What the school has of both. Once that is another, it may have got the draft, or something newer. */
const storedIn = (sheet: AnswerSheet) => ({
  answers: shownSections(sheet)
    .flatMap(({ questions }) => questions.map(({ selectAnswer }) => selectAnswer ?? ''))
    .join(),
  pages: (sheet.qbrPhotoDomains ?? []).map(({ photoUrl }) => photoUrl).join(),
});

export const keepDraft = (path: string, sheet: AnswerSheet, draft: Draft) =>
  files.write(path, JSON.stringify({ ...draft, ...storedIn(sheet) })).catch(() => undefined);

async function readDraft(path: string, sheet: AnswerSheet): Promise<Draft> {
  const text = await files.readText(path);
  const { choices, photos, answers, pages } = JSON.parse(text) as Draft & ReturnType<typeof storedIn>;
  const stored = storedIn(sheet);
  // A phone that runs out of room empties the cache file by file.
  const isThere = await Promise.all(photos.map((photo) => files.exists(photo.path)));
  return {
    choices: answers === stored.answers ? choices : {},
    photos: pages === stored.pages ? photos.filter((_, place) => isThere[place]) : [],
  };
}

/**
 * The draft with which the form opens, once it is read. It outlives the app: small phones end that while their camera is
 * open.
 */
export function useKeptDraft(path: string, sheet: AnswerSheet | null | undefined): Draft | undefined {
  const [draft, setDraft] = useState<Draft>();
  const isReady = !!sheet;
  useEffect(() => {
    if (sheet) void readDraft(path, sheet).then(setDraft, () => setDraft({ choices: {}, photos: [] }));
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the form opens but once
  }, [isReady]);
  return draft;
}
