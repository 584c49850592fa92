import { uploadService } from '@/api/core/uploadService';
import {
  useAddOwnQbtRedisToDbMutation,
  useAddOwnQbtToRedisMutation,
  type AnswerSubmission,
} from '@/api/works/submitWork';
import type { Draft, Page } from '@/domain/student/handInDraft';
import type { Origin } from '@/nav/origin';
import type { Fact } from '@/platform/fact';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { isChoosing, OutdatedAnswer } from '@/store/session';

const currentChild = () => getLoginStatus().student?.id;

/** Ends the hand-in before its next request: the school would take that for a brother's or sister's in the same class. */
function checkChild(child: string | undefined) {
  if (currentChild() === child && !isChoosing()) return;
  Toast.error('已切换学生，作业未提交');
  throw new OutdatedAnswer();
}

async function sendPage(draft: Fact<Draft>, { path, mime, name, size }: Page, count: string): Promise<string> {
  const endLoading = Toast.loading(`正在上传 ${count}`);
  const [photoUrl] = await uploadService
    .uploadImages([{ path, mime, name, size }], { isPart: true })
    .finally(endLoading);
  const now = draft.get();
  draft.set({ ...now, photos: now.photos.map((each) => (each.path === path ? { ...each, photoUrl } : each)) });
  return photoUrl!;
}

/**
 * Sends the new pages one by one, then the answers, then hands both in. What has arrived isn't sent again by the next
 * try. Rejects after the user has been told.
 */
export async function handIn(draft: Fact<Draft>, answers: Omit<AnswerSubmission, 'qbrPhotoDomains'>, from: Origin) {
  const child = currentChild();
  const { photos } = draft.get();
  const qbrPhotoDomains: { photoUrl: string }[] = [];
  for (const [place, photo] of photos.entries()) {
    if (!photo.photoUrl) checkChild(child);
    const photoUrl = photo.photoUrl ?? (await sendPage(draft, photo, `${place + 1}/${photos.length}`));
    qbrPhotoDomains.push({ photoUrl });
  }
  const firstStep = answers.qbtRedisDomains.length > 0 ? [useAddOwnQbtToRedisMutation] : [];
  for (const step of [...firstStep, useAddOwnQbtRedisToDbMutation]) {
    checkChild(child);
    await step.send({ ...answers, qbrPhotoDomains }, { from });
  }
}
