import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList, type ListQuery } from '@/ui/lists/PagedList';

interface RecordListProps<Row> {
  query: ListQuery<Row>;
  card: (row: Row, index: number) => ReactElement;
  emptyTitle: string;
  /** Stands over the list: its filters. */
  children?: ReactNode;
  /** Under the last card. */
  footer?: ReactElement;
}

/** A screen of cards. */
export const RecordList = <Row,>({ query, card, emptyTitle, children, footer }: RecordListProps<Row>) => (
  <View style={styles.screen}>
    {children}
    <PagedList
      query={query}
      renderItem={({ item, index }) => card(item, index)}
      emptyTitle={emptyTitle}
      initialNumToRender={8}
      onEndReachedThreshold={0.9}
      contentContainerStyle={styles.cards}
      {...(footer && { ListFooterComponent: footer })}
    />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  cards: { ...column.list, padding: 12, gap: 12 },
});
