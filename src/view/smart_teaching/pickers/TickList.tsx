import type { ReactElement } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { defalt, select } from '@/ui/images';
import { PagedList, type ListQuery } from '@/ui/lists/PagedList';

interface TickRowProps {
  name: string;
  /** Follows the name, and is never cut. */
  note?: string;
  isTicked: boolean;
  onPress: () => void;
}

export const TickRow = ({ name, note, isTicked, onPress }: TickRowProps) => (
  <TouchableWithoutFeedback onPress={onPress} accessibilityRole="checkbox" accessibilityState={{ checked: isTicked }}>
    <View style={styles.row}>
      <Image source={isTicked ? select : defalt} style={styles.box} />
      <Text style={styles.name} numberOfLines={1}>
        {name}
      </Text>
      {!!note && <Text style={styles.note}> {note}</Text>}
    </View>
  </TouchableWithoutFeedback>
);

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
        isTicked={ticked.includes(item.id)}
        onPress={() => onToggle(item.id)}
      />
    )}
  />
);

const styles = StyleSheet.create({
  row: { height: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  box: { width: 18, height: 18, marginRight: 10 },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
  note: { fontSize: 14, color: colors.secondary },
});
