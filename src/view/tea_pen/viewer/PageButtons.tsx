import { StyleSheet } from 'react-native';
import { TurnButton } from '@/view/tea_pen/canvas/TurnButton';
import { PageFitButton } from '../canvas/PageFitButton';

/** Over the lower edge of a page viewer: one turns the screen, one fits the page. */
export const PageButtons = ({ isLandscape, hideControl }: { isLandscape: boolean; hideControl?: boolean }) =>
  !hideControl && (
    <>
      <PageFitButton style={[styles.button, styles.left]} />
      <TurnButton isLandscape={isLandscape} style={[styles.button, styles.right]} />
    </>
  );

const styles = StyleSheet.create({
  button: { position: 'absolute', bottom: 90 },
  left: { left: 10 },
  right: { right: 10 },
});
