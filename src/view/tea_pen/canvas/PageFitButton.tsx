import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { useStoredFlag } from '@/platform/storage/storage';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { air_classroom_images } from '@/ui/images';

/** Fits pages to the screen's height, or to its width again, in every viewer. */
export function PageFitButton({ style }: { style: StyleProp<ViewStyle> }) {
  const [isFitted = false, setFitted] = useStoredFlag(SwitchMatchSizeKey);
  return (
    <ButtonImage
      source={air_classroom_images[isFitted ? 0 : 1]}
      accessibilityLabel={isFitted ? '适应宽度' : '适应高度'}
      style={styles.icon}
      containerStyle={[styles.area, style]}
      onPress={() => setFitted(!isFitted)}
    />
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', width: 30, height: 30 },
  icon: { width: 28, height: 28 },
});
