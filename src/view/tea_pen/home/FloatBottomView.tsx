/*
 * A white pill, centred 16 above the lower edge of its parent, that opens WorkCollect. The row
 * around it spans the full width to centre it, and 'box-none' lets touches beside the pill through
 * to what lies below.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { student_functions } from '@/ui/images/tab';

/** The way to collecting homework, over the lower edge. */
export const FloatBottomView = () => (
  <View style={styles.place} pointerEvents="box-none">
    <TouchableWithoutFeedback onPress={() => navigate('WorkCollect')}>
      <View style={styles.pill}>
        <Image source={student_functions.works} style={styles.picture} resizeMode="contain" />
        <Text style={styles.title}>收作业</Text>
      </View>
    </TouchableWithoutFeedback>
  </View>
);

/**
 * The radius of 32 is half the height of 64, which makes the ends half circles.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', bottom: 16, left: 0, right: 0, alignItems: 'center' },
  pill: {
    width: 200,
    height: 64,
    borderRadius: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
    boxShadow: '0 2px 10px rgba(0, 14, 24, 0.14)',
  },
  picture: { width: 56, height: 40 },
  title: { fontSize: 16, fontWeight: 'bold', color: colors.text },
});
