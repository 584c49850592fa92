import { isEmptyComment, type MarkItem } from '@/domain/marking/mark';
import { changeAllList } from '@/store/slices/correct';
import { dispatch, store } from '@/store/store';

/** The marking as it stands now, for steps that have waited. */
export const marking = () => store.getState().correct;

export const addMarks = (...marks: MarkItem[]) => dispatch(changeAllList([...marking().allList, ...marks]));

export function removeMarks(isGone: (mark: MarkItem) => boolean) {
  const { allList } = marking();
  if (allList.some(isGone)) dispatch(changeAllList(allList.filter((mark) => !isGone(mark))));
}

export const replaceMark = (edited: MarkItem) =>
  dispatch(changeAllList(marking().allList.map((mark) => (mark.key === edited.key ? edited : mark))));

export const dropEmptyComments = () => removeMarks(isEmptyComment);
export const revoke = () => dispatch(changeAllList(marking().allList.slice(0, -1)));
export const clearOut = () => dispatch(changeAllList([]));
