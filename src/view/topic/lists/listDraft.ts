import { useEffect, useEffectEvent, useRef } from 'react';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import { besideStored, withPicture, type ListDraft } from '@/domain/editing/listDraft';
import { onAppState } from '@/platform/device/appState';
import { draftFile } from '@/platform/files/draftFile';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { pictureAddress } from '../editor/pictureAddress';
import { hasTyped } from './leaving';
import type { QuestionListState } from './useQuestionList';

const fileOf = (qbId: string) => draftFile<ListDraft>(`questions/${qbId}`);

/** Keeps what isn't saved for as long as the app is away. Not at each letter: the questions may hold photos. */
export function useKeptList(list: QuestionListState, qbId: string) {
  const isKept = useRef(false);
  const follow = useEffectEvent((state: string) => {
    const { rows, deleted, created } = list.now();
    if (state !== 'active' && qbId && hasTyped(list)) {
      fileOf(qbId).write({ rows, deleted, created });
      isKept.current = true;
    } else if (isKept.current) {
      fileOf(qbId).remove();
      isKept.current = false;
    }
  });
  useEffect(() => onAppState((state) => follow(state)), []);
}

/** Goes on with what was typed when the system ended the app, and with the picture that was being taken for it. */
export async function resumeList(
  list: Pick<QuestionListState, 'resume' | 'replace' | 'now'>,
  qbId: string,
  stored: EditedQuestion[],
) {
  const kept = await fileOf(qbId).read();
  fileOf(qbId).remove();
  const draft = kept && besideStored(kept, stored);
  if (!draft) return;
  list.resume(draft);
  await ImagePickerHelper.takeUp((purpose) => {
    const [key, name] = purpose.split(' ');
    const isMeant = (row: { key: number }) => String(row.key) === key;
    if (!draft.rows.some(isMeant)) return undefined;
    const insert = async (path: string) => {
      const address = await pictureAddress(path);
      const { rows } = list.now();
      if (address) list.replace(rows.map((row) => (isMeant(row) ? withPicture(row, name === '答案', address) : row)));
    };
    return { isCrop: true, success: ([image]) => image && void insert(image.path) };
  });
}
