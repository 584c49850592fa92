import { ScrollView, StyleSheet } from 'react-native';
import type { Named } from '@/domain/account/user';
import { CheckRow } from '@/ui/rows/CheckRow';

interface CheckListProps<T extends Named> {
  items: T[];
  /** Id of the chosen one. */
  chosen?: string;
  choose: (item: T) => void;
  /** Why an item can't be chosen. */
  noteOf?: (item: T) => string | undefined;
}

/** One of several, chosen in a dialog. */
export const CheckList = <T extends Named>({ items, chosen, choose, noteOf }: CheckListProps<T>) => (
  <ScrollView style={styles.list}>
    {items.map((item) => {
      const { id, name } = item;
      const note = noteOf?.(item);
      return (
        <CheckRow
          key={id}
          role="radio"
          name={name}
          note={note}
          checked={id === chosen}
          disabled={!!note}
          onPress={() => choose(item)}
          style={styles.row}
        />
      );
    })}
  </ScrollView>
);

// Half a row at the end shows that there are more.
const styles = StyleSheet.create({ list: { flexGrow: 0, maxHeight: 286 }, row: { paddingHorizontal: 20 } });
