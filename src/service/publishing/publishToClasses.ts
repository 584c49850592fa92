import { fetchManagedClasses } from '@/api/classes/classes';
import { useUpdateQbAndClassesMutation } from '@/api/works/publishClasses';
import { currentOrigin } from '@/nav/origin';
import { defineSheet } from '@/popup/define';
import { lazyPopup } from '@/popup/lazyPopup';
import { offerToCreateClass } from '@/service/people/offerToCreateClass';
import type { WorkToPublish } from './RePublish';

export const rePublishComponentName = 'RePublish';

const openRePublish = defineSheet(
  rePublishComponentName,
  lazyPopup(() => import('./RePublish')),
);

/** What every "发布班级" does. `isFirst`: the work has just been made. */
export async function publishToClasses(work: WorkToPublish, { isFirst = false } = {}) {
  const from = currentOrigin().claim();
  // An older answer will do, and opens the sheet at once: that reads the classes itself.
  const classes = await fetchManagedClasses({ staleTime: Infinity }).catch(() => undefined);
  if (!from.isAwaited()) return;
  if (classes?.length) {
    openRePublish({ ...work, submit: (update) => useUpdateQbAndClassesMutation.send({ ...update, isFirst }) });
  } else if (classes) await offerToCreateClass();
}
