import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList, type ListQuery } from '@/ui/lists/PagedList';

interface CardListProps<Row> {
  query: ListQuery<Row>;
  card: (row: Row) => ReactElement;
  emptyTitle?: string;
  /** Takes the place of the whole view for "no rows". */
  empty?: ReactElement;
}

/** Works or periods as cards, page by page where the read has pages. */
export const CardList = <Row,>({ query, card, emptyTitle, empty }: CardListProps<Row>) => (
  <PagedList
    query={query}
    renderItem={({ item }) => card(item)}
    emptyTitle={emptyTitle}
    empty={empty}
    onEndReachedThreshold={0.9}
    initialNumToRender={8}
    maxToRenderPerBatch={3}
    style={cardListStyles.list}
    contentContainerStyle={cardListStyles.content}
  />
);

export const cardListStyles = StyleSheet.create({
  list: { backgroundColor: colors.page },
  /** Of the tab bar above such lists. */
  tabs: { backgroundColor: colors.white },
  content: { ...column.list, paddingTop: 12, paddingBottom: 30 },
});
