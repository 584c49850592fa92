/*
 * A header button that selects or clears the whole class through the slice that the table reads.
 */
import { HeaderButton } from '@/nav/HeaderButton';
import { changeSelectIndex, StatusType } from '@/store/slices/workCollect';
import { useDispatch, useSelector } from '@/store/store';

/** Chooses all students whose pens are about, or none. */
export function WorkCollectionRight() {
  const dispatch = useDispatch();
  const rows = useSelector(({ work_collect }) => work_collect.data);
  const free = rows.filter(({ status }) => status === StatusType.nomal);
  const chosen = rows.filter(({ status }) => status === StatusType.select);
  if (free.length + chosen.length === 0) return null;
  // With 3 free and 2 chosen rows all 5 are selected; with none free and 5 chosen the list is
  // empty, which clears them.
  const next = free.length > 0 ? [...free, ...chosen] : [];
  return (
    <HeaderButton
      title={free.length > 0 ? '全选' : '取消全选'}
      onPress={() => dispatch(changeSelectIndex(next.map(({ userOrStudentId }) => userOrStudentId)))}
    />
  );
}
