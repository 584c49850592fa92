import { StyleSheet, View } from 'react-native';
import { LoadingImage } from '@/ui/pictures/LoadingImage';

/** Turns while the handwriting is on its way; without it an answer would look as if it were blank. */
export const LoadingStrokes = () => (
  <View role="status" aria-label="正在加载笔迹" style={styles.sign}>
    <LoadingImage size={18} />
  </View>
);

const styles = StyleSheet.create({ sign: { position: 'absolute', top: 2, right: 4, pointerEvents: 'none' } });
