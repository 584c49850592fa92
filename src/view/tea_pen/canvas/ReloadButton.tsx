import { Image, StyleSheet } from 'react-native';
import { air_classroom_images } from '@/ui/images';
import { MoveView } from '@/ui/layout/MoveView';
import { LoadingImage } from '@/ui/pictures/LoadingImage';

interface ReloadButtonProps {
  /** Where it stands at first, and the lowest place to which it can be dragged. */
  top: number;
  /** Strokes are on their way: it turns. */
  isRequesting: boolean;
  onPress: () => void;
}

const size = 28;

/** Reads a page's strokes again. */
export const ReloadButton = ({ top, isRequesting, onPress }: ReloadButtonProps) => (
  <MoveView initTop={top} minTop={0} maxTop={top} style={styles.place} accessibilityLabel="刷新笔迹" onPress={onPress}>
    {isRequesting ? (
      <LoadingImage size={size} source={air_classroom_images[2]} />
    ) : (
      <Image source={air_classroom_images[2]} style={styles.icon} />
    )}
  </MoveView>
);

const styles = StyleSheet.create({
  // In one column with the other floating buttons.
  place: { right: 11 },
  icon: { width: size, height: size },
});
