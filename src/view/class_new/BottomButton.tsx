/*
 * Draws one wide add button that keeps clear of the device's bottom inset. Title and action come
 * from the caller; the look is fixed here.
 */
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AddButton } from '@/ui/AddButton';
import { colors } from '@/ui/colors';
import { add_white } from '@/ui/images';

/** What a screen is there to add, always in sight at its end. */
export function BottomButton({ title, onPress }: { title: string; onPress: () => void }) {
  // The inset is added to a margin of 12: an inset of 34 gives 46, and a device without one still
  // keeps 12.
  const { bottom } = useSafeAreaInsets();
  return (
    <AddButton
      title={title}
      icon={add_white}
      titleStyle={styles.title}
      containerStyle={[styles.button, { marginBottom: bottom + 12 }]}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', width: '92%', maxWidth: 480, height: 44, marginTop: 12, backgroundColor: colors.primary },
  title: { color: colors.white },
});
