import { StyleSheet, Text, View } from 'react-native';
import { useQueryOwnOneHwcClassBbbStudents } from '@/api/notebooks/handwriting';
import { spacedLabel } from '@/domain/classes/studentLabel';
import type { GatheredStudent } from '@/domain/notebooks/folder';
import { shownUpdateTime } from '@/domain/notebooks/notebook';
import { navigate } from '@/nav/navigation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';

const Header = () => (
  <View style={[styles.row, styles.tinted]}>
    <Text style={[styles.cell, styles.head]}>姓名</Text>
    <Text style={[styles.cell, styles.wide, styles.head]}>更新时间</Text>
    <Text style={[styles.cell, styles.head]}>操作</Text>
  </View>
);

/** The students of a class, and when each last wrote in what he keeps in the gathering folder `id`. */
export function SyncStudentList({ id, ctchClassId }: { id: string; ctchClassId: string }) {
  const query = useQueryOwnOneHwcClassBbbStudents(id, ctchClassId);
  const list = query.data?.baseReports ?? [];
  const open = ({ id: userOrStudentId, userHwcId, name }: GatheredStudent) =>
    navigate('StudentBookList', { userOrStudentId, hwcId: userHwcId, title: name, ctchClassId });
  return (
    <PagedList
      query={{ ...query, list }}
      emptyTitle="暂无数据"
      ListHeaderComponent={list.length > 0 ? Header : null}
      ListFooterComponent={null}
      initialNumToRender={24}
      contentContainerStyle={[column.list, styles.content]}
      renderItem={({ item, index }) => (
        <TouchableWithoutFeedback onPress={() => open(item)}>
          <View style={[styles.row, index % 2 === 1 && styles.tinted]}>
            <Text style={styles.cell} numberOfLines={1}>
              {spacedLabel(item)}
            </Text>
            <Text style={[styles.cell, styles.wide]}>{shownUpdateTime(item.updateTime)}</Text>
            <Text style={[styles.cell, styles.link]}>查看</Text>
          </View>
        </TouchableWithoutFeedback>
      )}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 16, paddingHorizontal: 12 },
  row: { height: 35, borderRadius: 6, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.white },
  tinted: { backgroundColor: colors.tint },
  cell: { flex: 2, fontSize: 14, textAlign: 'center', color: colors.text },
  wide: { flex: 3 },
  head: { fontSize: 16, fontWeight: 'bold' },
  link: { color: colors.primary },
});
