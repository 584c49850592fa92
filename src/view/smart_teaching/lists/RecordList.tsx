/*
 * Lays out a full screen with optional filters above a `CardList`, which gets the rest of the
 * props. The query belongs to the caller, so this part neither reads nor filters anything.
 */
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardList } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import type { ListQuery } from '@/ui/lists/PagedList';

interface RecordListProps<Row> {
  query: ListQuery<Row>;
  /**
   * Turns one row into its card. The callers keep it outside their components, so it is the same
   * function at every render.
   */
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
    <CardList query={query} card={card} emptyTitle={emptyTitle} {...(footer && { ListFooterComponent: footer })} />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
});
