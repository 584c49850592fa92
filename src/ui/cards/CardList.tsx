import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList, type PagedListProps } from '@/ui/lists/PagedList';
import { rowGap } from '@/ui/lists/rowGap';

interface CardListProps<Row> extends Omit<PagedListProps<Row>, 'renderItem'> {
  card: (row: Row, index: number) => ReactElement;
}

/** Records as cards, page by page where the read has pages. */
export const CardList = <Row,>({ card, ...list }: CardListProps<Row>) => (
  <PagedList
    {...list}
    renderItem={({ item, index }) => card(item, index)}
    onEndReachedThreshold={0.9}
    initialNumToRender={8}
    maxToRenderPerBatch={3}
    {...cardList}
  />
);

export const cardListStyles = StyleSheet.create({
  list: { backgroundColor: colors.page },
  /** Of the tab bar above such lists. */
  tabs: { backgroundColor: colors.white },
  content: { ...column.list, padding: 12, paddingBottom: 30 },
});

/** How any list looks whose rows are cards. */
export const cardList = {
  style: cardListStyles.list,
  contentContainerStyle: cardListStyles.content,
  ItemSeparatorComponent: rowGap(12),
};
