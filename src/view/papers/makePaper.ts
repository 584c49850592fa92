import { useAddOwnQbtToRedisMutation, useDeleteOwnAllQbtRedisMutation } from '@/api/papers/basket';
import { useAddOwnQbtRedisToDbMutationV2, usePreviewOwnPaperMutation } from '@/api/papers/wrongPapers';
import { useChangeUserWeeklyQbrToQbrMutation } from '@/api/works/weeklyPapers';
import { BasketKind } from '@/domain/papers/basket';
import { MakeType, type PaperOptions } from '@/domain/papers/paperOptions';
import { currentOrigin } from '@/nav/origin';
import type { RouteParams } from '@/nav/routeParams';
import { isTeacher } from '@/platform/appType';
import { makeClassesPaper } from './teachersPaper';

type Paper = RouteParams['PaperPageLayout'];

export const hasPreview = ({ makeType, callback, isWeekly }: Paper) =>
  makeType === MakeType.basket || !!callback || (!isTeacher() && !isWeekly);

/** A family's phones share the child's basket, so what was picked for the paper goes into it only now. */
async function makeChildsPaper(paper: Paper, outFuseSet: string, isPreview?: 0) {
  const { customName, qbtRedisKeyType = BasketKind.wrong, subjectId, gradeId, qbtRedisDomains = [] } = paper;
  const from = currentOrigin();
  const scope = { gradeId, subjectId, qbtRedisKeyType };
  await useDeleteOwnAllQbtRedisMutation.send(scope, { from });
  await useAddOwnQbtToRedisMutation.send({ ...scope, qbtRedisDomains }, { from });
  const write = isPreview === 0 ? usePreviewOwnPaperMutation : useAddOwnQbtRedisToDbMutationV2;
  await write.send({ ...scope, customName, outFuseSet }, { from });
}

/** Makes the paper, or with `isPreview` 0 a preview of it, in the way of its kind; ends when that write has. */
export async function makePaper(paper: Paper, outFuseSet: string, isPreview?: 0) {
  const { callback, isWeekly, weeklyId } = paper;
  if (callback) await callback(outFuseSet, isPreview);
  else if (isWeekly && weeklyId) await useChangeUserWeeklyQbrToQbrMutation.send({ id: weeklyId, outFuseSet });
  else if (isTeacher()) await makeClassesPaper(paper as PaperOptions, outFuseSet, isPreview);
  else await makeChildsPaper(paper, outFuseSet, isPreview);
}
