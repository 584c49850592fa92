import { useChangeUserWeeklyQbrToQbrMutation } from '@/api/works/weeklyPapers';
import { MakeType } from '@/domain/papers/paperOptions';
import type { RouteParams } from '@/nav/routeParams';
import { isTeacher } from '@/platform/appType';

type Paper = RouteParams['PaperPageLayout'];

export const hasPreview = ({ makeType, callback, isWeekly }: Paper) =>
  makeType === MakeType.basket || !!callback || (!isTeacher() && !isWeekly);

/** Makes the paper, or with `isPreview` 0 a preview of it, in the way of its kind; ends when that write has. */
export async function makePaper({ callback, isWeekly, weeklyId }: Paper, outFuseSet: string, isPreview?: 0) {
  if (callback) await callback(outFuseSet, isPreview);
  else if (isWeekly && weeklyId) await useChangeUserWeeklyQbrToQbrMutation.send({ id: weeklyId, outFuseSet });
}
