/*
 * A badge that the user can drag, and that opens UploadStrokes when pressed. It does not check
 * whether anything waits; whoever renders it decides that.
 */
import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { colors } from '@/ui/colors';
import { upload } from '@/ui/images/tab';
import { MoveView } from '@/ui/layout/MoveView';

/**
 * Kept free above and below: in a window 800 high the badge moves between 150 and 650.
 */
const margin = 150;

/** Says that writing waits for its upload, and leads to it. */
export function MoveUploadStrokes() {
  // Read by a hook, so the lower limit follows when the window changes its size.
  const { height } = useWindowDimensions();
  return (
    <MoveView initTop={300} minTop={margin} maxTop={height - margin} onPress={() => navigate('UploadStrokes')}>
      <View style={styles.badge}>
        <Image source={upload} tintColor={colors.white} style={styles.icon} />
        <Text style={styles.text}>离线笔迹</Text>
      </View>
    </MoveView>
  );
}

const styles = StyleSheet.create({
  badge: {
    height: 32,
    paddingHorizontal: 12,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    backgroundColor: '#FF5B00',
  },
  icon: { width: 16, height: 16 },
  text: { fontSize: 13, fontWeight: 'bold', color: colors.white },
});
