/*
 * Picks the write that makes a paper: the caller's own callback, the weekly one, the one for
 * classes or the child's. Each is awaited, so a failure reaches the caller of `makePaper`.
 */
import { useAddOwnQbtRedisToDbMutationV2, usePreviewOwnPaperMutation } from '@/api/papers/wrongPapers';
import { useChangeUserWeeklyQbrToQbrMutation } from '@/api/works/weeklyPapers';
import { BasketKind } from '@/domain/papers/basket';
import { MakeType, type PaperOptions } from '@/domain/papers/paperOptions';
import type { RouteParams } from '@/nav/routeParams';
import { isTeacher } from '@/platform/appType';
import { makeClassesPaper } from './teachersPaper';

type Paper = RouteParams['PaperPageLayout'];

/**
 * A weekly paper without a callback or basket type has no preview, as its write takes no
 * `isPreview`.
 */
export const hasPreview = ({ makeType, callback, isWeekly }: Paper) =>
  makeType === MakeType.basket || !!callback || (!isTeacher() && !isWeekly);

function makeChildsPaper(paper: Paper, outFuseSet: string, isPreview?: 0) {
  const { customName, qbtRedisKeyType = BasketKind.wrong, subjectId, gradeId, qbtRedisDomains, topicIds = [] } = paper;
  // Only 0 selects the preview; undefined makes the paper, from the same fields.
  const write = isPreview === 0 ? usePreviewOwnPaperMutation : useAddOwnQbtRedisToDbMutationV2;
  return write.send({ customName, qbtRedisKeyType, subjectId, gradeId, outFuseSet, qbtRedisDomains, topicIds });
}

/** Makes the paper, or with `isPreview` 0 a preview of it, in the way of its kind; ends when that write has. */
export async function makePaper(paper: Paper, outFuseSet: string, isPreview?: 0) {
  // The order decides: a callback wins even for a weekly paper, and a weekly one without
  // `weeklyId` falls through to the last two branches.
  const { callback, isWeekly, weeklyId } = paper;
  if (callback) await callback(outFuseSet, isPreview);
  else if (isWeekly && weeklyId) await useChangeUserWeeklyQbrToQbrMutation.send({ id: weeklyId, outFuseSet });
  else if (isTeacher()) await makeClassesPaper(paper as PaperOptions, outFuseSet, isPreview);
  else await makeChildsPaper(paper, outFuseSet, isPreview);
}
