import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { CheckMark } from '@/ui/rows/CheckMark';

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
        <TouchableWithoutFeedback
          key={id}
          disabled={!!note}
          onPress={() => choose(item)}
          accessibilityState={{ selected: id === chosen }}
        >
          <View style={styles.row}>
            <CheckMark checked={id === chosen} disabled={!!note} />
            <Text style={styles.title} numberOfLines={1}>
              {name}
            </Text>
            {!!note && <Text style={styles.note}>{note}</Text>}
          </View>
        </TouchableWithoutFeedback>
      );
    })}
  </ScrollView>
);

const styles = StyleSheet.create({
  list: { flexGrow: 0, maxHeight: 264 },
  row: { height: 48, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, marginLeft: 12, fontSize: 16, color: colors.text },
  note: { marginLeft: 12, fontSize: 14, color: colors.hint },
});
