import { StyleSheet, type ImageSourcePropType } from 'react-native';
import { colors } from '@/ui/colors';
import { add_white } from '@/ui/images';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { AddButton } from './AddButton';

interface BottomButtonProps {
  title: string;
  icon?: ImageSourcePropType;
  onPress: () => void;
}

/** What a screen is there to add or hand out, always in sight at its end. */
export function BottomButton({ title, icon = add_white, onPress }: BottomButtonProps) {
  const atEnd = usePageEnd();
  return (
    <AddButton
      title={title}
      icon={icon}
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
