import { mayBeSaved } from '@/domain/marking/canvasData';
import { isEmptyComment, type MarkItem } from '@/domain/marking/mark';
import { changeAllList, changeSentList, changeTypedKey } from '@/store/slices/correct';
import { dispatch, store, type RootState } from '@/store/store';

/** The marking as it stands now, for steps that have waited. */
export const marking = () => store.getState().correct;

export const hasUnsavedMarks = ({ correct }: RootState) => correct.allList.length + correct.sentList.length > 0;

export const isOneOf = (marks: MarkItem[]) => (mark: MarkItem) => marks.some(({ key }) => key === mark.key);

/** After a change of the question, marks that were refused wait for a return to theirs. */
const isOnShow = ({ info }: MarkItem) => marking().qbtBiaolist.some(({ id }) => id === info.id);
export const marksOnShow = () => marking().allList.filter(isOnShow);
export const marksOutOfSight = () => marking().allList.filter((mark) => !isOnShow(mark));

/** What the teacher has begun: a verdict that waits for its score, or a comment that she is typing. */
export function markUnderWay() {
  const { allList, isShowScore, typedKey } = marking();
  return isShowScore ? allList.at(-1) : allList.find(({ key }) => key === typedKey);
}

export function addMarks(...marks: MarkItem[]) {
  dispatch(changeAllList([...marking().allList, ...marks]));
  const last = marks.at(-1);
  dispatch(changeTypedKey(last?.className === 'Text' ? last.key : 0));
}

/** A stamp may get its picture on its way to the school. */
function changeWhere(isMeant: (mark: MarkItem) => boolean, change: (mark: MarkItem) => MarkItem[]) {
  const { allList, sentList } = marking();
  const changed = (marks: MarkItem[]) => marks.flatMap((mark) => (isMeant(mark) ? change(mark) : [mark]));
  if (allList.some(isMeant)) dispatch(changeAllList(changed(allList)));
  if (sentList.some(isMeant)) dispatch(changeSentList(changed(sentList)));
}
export const removeMarks = (isGone: (mark: MarkItem) => boolean) => changeWhere(isGone, () => []);
export const replaceMark = (edited: MarkItem) => changeWhere(isOneOf([edited]), () => [edited]);

/** Takes marks out of the teacher's hands while they are being saved. */
export function lockMarks(marks: MarkItem[]) {
  removeMarks(isOneOf(marks));
  dispatch(changeSentList(marks));
}

/** After a failure, before all that was drawn since. */
export function giveBack(isDrawn: (mark: MarkItem) => boolean) {
  const { allList, sentList } = marking();
  dispatch(changeAllList([...sentList.filter(isDrawn).map(mayBeSaved), ...allList]));
  dispatch(changeSentList([]));
}

export const dropEmptyComments = () => removeMarks(isEmptyComment);
export const revoke = () => removeMarks(isOneOf(marksOnShow().slice(-1)));
export const clearOut = () => removeMarks(isOneOf(marksOnShow()));
