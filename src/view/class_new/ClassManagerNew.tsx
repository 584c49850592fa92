import { FlatList, StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { BottomButton } from '@/ui/buttons/BottomButton';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ClassManagerItem } from './ClassManagerItem';
import { useClassManager } from './useClassManager';

/** The teacher's classes, and the way to make another. */
export default function ClassManagerNew() {
  const { data, showEmpty } = useManagedClasses();
  const { createClass } = useClassManager();
  useNavHeader('班级管理');
  return (
    <View style={styles.page}>
      <FlatList
        data={data}
        keyExtractor={({ id }) => id}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <ClassManagerItem item={item} onPress={() => navigate('ClassManagerDetail', { item })} />
        )}
        ListEmptyComponent={showEmpty ? <EmptyComponent title="您还没有班级，可先创建学习小组" /> : null}
      />
      <BottomButton title="创建学习小组" onPress={createClass} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  list: { width: '100%', maxWidth: 720, alignSelf: 'center', padding: 16, gap: 12 },
});
