import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryOwnUserOcSumDetailsData } from '@/api/research/summaries';
import type { UserOcSum } from '@/domain/research/management';
import { PagedList, type ListQuery } from '@/ui/lists/PagedList';
import { GradeSubject } from '../filters/GradeSubject';
import { useGradeSubject, useSchoolIndex } from '../filters/managementFilters';
import { SchoolButton } from '../filters/SchoolButton';

/** The tiles of one kind of record, under the chosen school, grade and subject. */
export function useTiles(type: number) {
  const { organId } = useSchoolIndex();
  const { subjectId, gradeId } = useGradeSubject();
  return {
    organId,
    tiles: useQueryOwnUserOcSumDetailsData({ type, organId, subjectIdsStr: subjectId, gradeIdsStr: gradeId }),
  };
}

export const noMatch = '暂无筛选内容';

interface TeacherGridProps {
  query: ListQuery<UserOcSum>;
  tile: (row: UserOcSum) => ReactElement;
  /** Says nothing when there are no tiles. */
  isQuiet?: boolean;
  /** Stands between the filters and the tiles. */
  children: ReactNode;
}

const perRow = 4;

export const TeacherGrid = ({ query, tile, isQuiet, children }: TeacherGridProps) => (
  <View style={styles.full}>
    <View style={styles.filters}>
      <SchoolButton />
      <GradeSubject />
    </View>
    {children}
    <PagedList
      query={query}
      numColumns={perRow}
      renderItem={({ item }) => <View style={styles.cell}>{tile(item)}</View>}
      emptyTitle={noMatch}
      empty={isQuiet ? <></> : undefined}
      ListFooterComponent={null}
      initialNumToRender={20}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.tiles}
    />
  </View>
);

const styles = StyleSheet.create({
  full: { flex: 1 },
  filters: { height: 52, paddingHorizontal: 12, gap: 12, flexDirection: 'row', alignItems: 'center' },
  // The last row can be scrolled out from under the floating shortcuts.
  tiles: { paddingHorizontal: 6, paddingTop: 10, paddingBottom: 250 },
  cell: { width: `${100 / perRow}%`, padding: 6 },
});
