/*
 * Shows a class as a table of students for one gathering folder, and leads from a row to that
 * student's notebooks. The query delivers its rows inside `baseReports`, so they are lifted out
 * into the `list` that `PagedList` reads, while the rest of the query is passed on unchanged.
 */
import { StyleSheet, View } from 'react-native';
import { useQueryOwnOneHwcClassBbbStudents } from '@/api/notebooks/handwriting';
import { spacedLabel } from '@/domain/classes/studentLabel';
import type { GatheredStudent } from '@/domain/notebooks/folder';
import { shownUpdateTime } from '@/domain/notebooks/notebook';
import { navigate } from '@/nav/navigation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { CellText, TableLine } from '@/ui/tables/TableLine';

/**
 * Shared by the head and the rows, so that their columns line up; it needs one number for each
 * cell.
 */
const shares = [2, 3, 2];
const Header = () => <TableLine cells={['姓名', '更新时间', '操作']} shares={shares} isHead isShaded />;
/**
 * Not pressable by itself: the touchable around the whole row does the opening.
 */
const link = <CellText color={colors.primary}>查看</CellText>;

/** The students of a class, and when each last wrote in what he keeps in the gathering folder `id`. */
export function SyncStudentList({ id, ctchClassId }: { id: string; ctchClassId: string }) {
  const query = useQueryOwnOneHwcClassBbbStudents(id, ctchClassId);
  const list = query.data?.baseReports ?? [];
  // The row's `id` is renamed because `id` already means the gathering folder here. The next
  // screen gets the student's own `userHwcId` as its folder, not that gathering folder.
  const open = ({ id: userOrStudentId, userHwcId, name }: GatheredStudent) =>
    navigate('StudentBookList', { userOrStudentId, hwcId: userHwcId, title: name, ctchClassId });
  // The head is left out while there are no rows. It is shaded itself, so shading starts at index
  // 1: row 0 is plain, row 1 shaded, row 2 plain.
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
          <View>
            <TableLine
              cells={[spacedLabel(item), shownUpdateTime(item.updateTime), link]}
              shares={shares}
              isShaded={index % 2 === 1}
            />
          </View>
        </TouchableWithoutFeedback>
      )}
    />
  );
}

const styles = StyleSheet.create({
  content: { paddingVertical: 16, paddingHorizontal: 12 },
});
