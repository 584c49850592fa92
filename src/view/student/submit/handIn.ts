import { uploadService } from '@/api/core/uploadService';
import {
  useAddOwnQbtRedisToDbMutation,
  useAddOwnQbtToRedisMutation,
  type AnswerSubmission,
} from '@/api/works/submitWork';
import type { PickedImage } from '@/domain/shell/pickedImage';
import type { WorkPhoto } from '@/domain/student/report';
import { currentOrigin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { isChoosing, OutdatedAnswer } from '@/store/session';

const currentChild = () => getLoginStatus().student?.id;

/** Of photos that wait for their hand-in, by path: one that is repeated doesn't send them again, and so can't double them. */
const addresses = new Map<string, string>();

/** The photos that the school hasn't stored with the work: only the reply to their hand-in may have been lost. */
export const unsentOf = (picked: PickedImage[], stored: WorkPhoto[]) =>
  picked.filter((photo) => !stored.some(({ photoUrl }) => photoUrl === addresses.get(photo.path)));

async function addressesOf(photos: PickedImage[]) {
  const fresh = photos.filter((photo) => !addresses.has(photo.path));
  const urls = fresh.length > 0 ? await uploadService.uploadImages(fresh) : [];
  fresh.forEach((photo, place) => addresses.set(photo.path, urls[place]!));
  return photos.map((photo) => ({ photoUrl: addresses.get(photo.path)! }));
}

/** Sends the new photos, then the answers, then hands both in. Rejects after the user has been told. */
export async function handIn(answers: Omit<AnswerSubmission, 'qbrPhotoDomains'>, photos: PickedImage[]) {
  const from = currentOrigin();
  const child = currentChild();
  const values = { ...answers, qbrPhotoDomains: await addressesOf(photos) };
  const firstStep = answers.qbtRedisDomains.length > 0 ? [useAddOwnQbtToRedisMutation] : [];
  for (const step of [...firstStep, useAddOwnQbtRedisToDbMutation]) {
    // The school would take it for the work of a brother or sister in the same class.
    if (currentChild() !== child || isChoosing()) {
      Toast.error('已切换学生，作业未提交');
      throw new OutdatedAnswer();
    }
    await step.send(values, { from });
  }
}
