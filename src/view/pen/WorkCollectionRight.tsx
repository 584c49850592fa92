/*
 * Renders a text button that selects or clears the selectable rows of the work_collect slice. It
 * keeps no state: the label and the ids to dispatch are both worked out from the rows' statuses on
 * each render.
 */
import { StyleSheet, Text, View } from 'react-native';
import { changeSelectIndex, StatusType } from '@/store/slices/workCollect';
import { useDispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { TouchableWithoutFeedback } from '@/ui/touchables';

/** Chooses all students whose pens are about, or none. */
export function WorkCollectionRight() {
  const dispatch = useDispatch();
  const rows = useSelector(({ work_collect }) => work_collect.data);
  const free = rows.filter(({ status }) => status === StatusType.nomal);
  const chosen = rows.filter(({ status }) => status === StatusType.select);
  // Rows of other statuses count for nothing here; with only those, or no rows, there is no
  // button.
  if (free.length + chosen.length === 0) return null;
  // One free row is enough to select the lot: 3 free and 2 chosen dispatch 5 ids, 0 free and 5
  // chosen dispatch an empty list.
  const next = free.length > 0 ? [...free, ...chosen] : [];
  return (
    <TouchableWithoutFeedback
      onPress={() => dispatch(changeSelectIndex(next.map(({ userOrStudentId }) => userOrStudentId)))}
    >
      <View style={styles.button}>
        <Text style={styles.title}>{free.length > 0 ? '全选' : '取消全选'}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  button: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  title: { fontSize: 16, color: colors.primary },
});
