/*
 * Lists the managed classes as cards, with a button after the list to create another. What happens
 * when a card is opened is left to the caller through `open`, so the list itself knows nothing of
 * navigation.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import type { OrganClass } from '@/domain/classes/organClass';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { cardList } from '@/ui/cards/CardList';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { ClassManagerItem } from './ClassManagerItem';
import { useClassManager } from './useClassManager';

/** The teacher's classes, and the way to make another. */
export function ClassCards({ emptyTitle, open }: { emptyTitle: string; open: (item: OrganClass) => void }) {
  // Serves twice: its data fills the list, and as long as that is undefined or empty the list
  // shows `ListState`, which gets the whole query and not just the title.
  const query = useManagedClasses();
  const { createClass } = useClassManager();
  return (
    <View style={styles.page}>
      <FlatList
        data={query.data}
        keyExtractor={({ id }) => id}
        {...cardList}
        renderItem={({ item }) => <ClassManagerItem item={item} onPress={() => open(item)} />}
        ListEmptyComponent={<ListState query={query} emptyTitle={emptyTitle} />}
      />
      <CreateButton title="创建学习小组" onPress={createClass} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
});
