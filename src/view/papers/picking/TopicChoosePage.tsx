/*
 * Translates between pages counted from 1 and the index counted from 0 that `PageRow` uses.
 */
import { StyleSheet, View } from 'react-native';
import { pageWithin } from '@/domain/papers/picking';
import type { PageRange } from '@/domain/papers/questionBank';
import { column } from '@/ui/layout/column';
import { PageRow } from '@/view/tea_pen/menu/PageRow';

/** The page bar of the picking screens, whose pages count as the server's do. */
export const TopicChoosePage = ({
  range,
  onPageChange,
}: {
  /**
   * Page 3 is shown as index 2, and choosing index 3 asks for page 4. An empty range gives index
   * -1 of a total of 0.
   */
  range: PageRange;
  onPageChange: (page: number) => void;
}) => (
  <View style={styles.bar}>
    <PageRow
      index={(range.qbPage ?? 0) - 1}
      total={range.maxPage ?? 0}
      onPageChange={(index) => onPageChange(pageWithin(range, index + 1))}
    />
  </View>
);

const styles = StyleSheet.create({ bar: { ...column.list, height: 48, justifyContent: 'center' } });
