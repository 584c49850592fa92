/*
 * Renders a paged list with a check box on each row, where the caller owns the ticks. A press only
 * reports the id through `onToggle`; the row changes when a new `ticked` array comes in. This
 * leaves the caller free to ask first or refuse.
 */
import type { ComponentProps, ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import type { Named } from '@/domain/account/user';
import { PagedList, type ListQuery } from '@/ui/lists/PagedList';
import { CheckRow } from '@/ui/rows/CheckRow';

/**
 * The style stands after the spread, so a `style` passed in has no effect.
 */
export const TickRow = (row: ComponentProps<typeof CheckRow>) => <CheckRow {...row} style={styles.row} />;

interface TickListProps<Row> {
  query: ListQuery<Row>;
  ticked: string[];
  onToggle: (id: string) => void;
  noteOf?: (row: Row) => string;
  empty?: ReactElement;
}

/** A list of which several are chosen. */
export const TickList = <Row extends Named>({ query, ticked, onToggle, noteOf, empty }: TickListProps<Row>) => (
  <PagedList
    query={query}
    empty={empty}
    renderItem={({ item }) => (
      <TickRow
        name={item.name}
        note={noteOf?.(item)}
        checked={ticked.includes(item.id)}
        onPress={() => onToggle(item.id)}
      />
    )}
  />
);

const styles = StyleSheet.create({ row: { paddingHorizontal: 16 } });
