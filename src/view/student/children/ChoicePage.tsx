import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { closeSwipeRow } from '@/ui/rows/SwipeRow';

interface ChoicePageProps {
  children: ReactNode;
  /** Takes the choice; none: no button. */
  submit?: () => void;
}

/** A list of students, and the button that goes on with the chosen one. */
export function ChoicePage({ children, submit }: ChoicePageProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <ScrollView onScroll={closeSwipeRow} scrollEventThrottle={100} contentContainerStyle={styles.column}>
        {children}
      </ScrollView>
      {submit && (
        <View style={styles.column}>
          <Button title="确定" enabled onPress={submit} containStyle={styles.button} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { ...column.list, paddingVertical: 16 },
  button: { marginHorizontal: 16 },
});
