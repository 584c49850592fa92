import { StyleSheet } from 'react-native';
import { lockLandscape, lockPortrait } from '@/platform/device/orientation';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { orientation_images } from '@/ui/images';
import { PageFitButton } from '../canvas/PageFitButton';

/** Over the lower edge of a page viewer: one turns the screen, one fits the page. */
export const PageButtons = ({ isLandscape, hideControl }: { isLandscape: boolean; hideControl?: boolean }) =>
  !hideControl && (
    <>
      <PageFitButton style={[styles.button, styles.left]} />
      <ButtonImage
        source={orientation_images[isLandscape ? 1 : 0]}
        accessibilityLabel={isLandscape ? '竖屏' : '横屏'}
        style={styles.icon}
        containerStyle={[styles.button, styles.right]}
        onPress={isLandscape ? lockPortrait : lockLandscape}
      />
    </>
  );

const styles = StyleSheet.create({
  button: { position: 'absolute', bottom: 90, width: 30, height: 30 },
  left: { left: 10 },
  right: { right: 10 },
  icon: { width: 28, height: 28 },
});
