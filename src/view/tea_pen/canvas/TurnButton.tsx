/*
 * A round button that offers the orientation other than the one its caller reports: in landscape
 * it locks portrait, otherwise landscape.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { lockLandscape, lockPortrait } from '@/platform/device/orientation';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { orientation_images } from '@/ui/images';

interface TurnButtonProps {
  isLandscape: boolean;
  /** In place of turning the whole screen. */
  onPress?: () => void;
  /**
   * Passed to the button unchanged; where it stands is up to the caller.
   */
  style?: StyleProp<ViewStyle>;
}

export const TurnButton = ({ isLandscape, onPress, style }: TurnButtonProps) => (
  <RoundButton
    icon={orientation_images[isLandscape ? 1 : 0]}
    label={isLandscape ? '竖屏' : '横屏'}
    style={style}
    onPress={onPress ?? (isLandscape ? lockPortrait : lockLandscape)}
  />
);
