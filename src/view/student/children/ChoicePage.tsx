import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FootButton } from '@/ui/buttons/FootButton';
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
  return (
    <View style={styles.page}>
      <ScrollView onScroll={closeSwipeRow} scrollEventThrottle={100} contentContainerStyle={styles.column}>
        {children}
      </ScrollView>
      {submit && <FootButton title="确定" onPress={submit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { ...column.list, paddingVertical: 16 },
});
