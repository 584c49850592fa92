/*
 * Draws a teacher's name as a pressable tile that keeps no state of its own. Whether `isSelect` is
 * given decides its form: left out, the tile is plain and filled; given, it is announced as a
 * checkbox, carries a mark and turns white while unticked. The caller has to flip `isSelect`
 * itself after a press.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { choose_buttons } from '@/ui/images';

interface TeacherTileProps {
  name: string;
  /**
   * Drawn only above zero, so a missing count and a count of 0 both leave the corner bare.
   */
  checkCount?: number;
  /** Given, the tile is one to tick. */
  isSelect?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
}

/**
 * The styles test `isSelect === false` and not `!isSelect`, since an undefined value has to keep
 * the filled look.
 */
export const TeacherTile = ({ name, checkCount = 0, isSelect, ...presses }: TeacherTileProps) => (
  <TouchableWithoutFeedback
    {...presses}
    {...(isSelect !== undefined && { accessibilityRole: 'checkbox', accessibilityState: { checked: isSelect } })}
  >
    <View style={[styles.tile, isSelect === false && styles.unticked]}>
      <Text numberOfLines={1} style={[styles.name, isSelect === false && styles.untickedName]}>
        {name}
      </Text>
      {checkCount > 0 && (
        <Text allowFontScaling={false} style={[styles.corner, styles.badge]}>
          {checkCount}
        </Text>
      )}
      {isSelect !== undefined && (
        <Image source={choose_buttons[isSelect ? 1 : 0]} style={[styles.corner, styles.mark]} />
      )}
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  tile: {
    height: 36,
    paddingHorizontal: 6,
    borderRadius: 8,
    backgroundColor: colors.primary,
    justifyContent: 'center',
  },
  name: { fontSize: 14, color: colors.white, textAlign: 'center' },
  unticked: { backgroundColor: colors.white },
  untickedName: { color: colors.text },
  corner: { position: 'absolute', top: -6, right: -4, height: 16, borderRadius: 8, overflow: 'hidden' },
  badge: {
    minWidth: 16,
    paddingHorizontal: 4,
    backgroundColor: colors.danger,
    fontSize: 11,
    lineHeight: 16,
    color: colors.white,
    textAlign: 'center',
  },
  mark: { width: 16, backgroundColor: colors.white },
});
