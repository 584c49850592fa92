import type { StyleProp, ViewStyle } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { useStoredFlag } from '@/platform/storage/storage';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { air_classroom_images } from '@/ui/images';

/** Fits pages to the screen's height, or to its width again, in every viewer. */
export function PageFitButton({ style }: { style?: StyleProp<ViewStyle> }) {
  const [isFitted = false, setFitted] = useStoredFlag(SwitchMatchSizeKey);
  return (
    <RoundButton
      icon={air_classroom_images[isFitted ? 0 : 1]}
      label={isFitted ? '适应宽度' : '适应高度'}
      style={style}
      onPress={() => setFitted(!isFitted)}
    />
  );
}
