import { StyleSheet } from 'react-native';
import { colors } from '@/ui/colors';
import { add_white } from '@/ui/images';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { AddButton } from './AddButton';

/** What a screen is there to add, always in sight at its end. */
export function BottomButton({ title, onPress }: { title: string; onPress: () => void }) {
  const atEnd = usePageEnd();
  return (
    <AddButton
      title={title}
      icon={add_white}
      titleStyle={styles.title}
      containerStyle={[atEnd, styles.button]}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  button: { height: 44, backgroundColor: colors.primary },
  title: { color: colors.white },
});
