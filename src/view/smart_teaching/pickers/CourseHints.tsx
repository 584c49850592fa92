/*
 * Holds two small helps for a list of courses: a tip that the user can close, and a row to pick
 * when the course isn't listed. The tip keeps its own state, while the row is controlled by its
 * parent through `isSelected` and `onPress`. Both share the style sheet at the end.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { confirm } from '@/popup/confirm';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors, tones } from '@/ui/colors';
import { choose_buttons, right_close } from '@/ui/images';

/** Says that a missing course can be entered, until it is closed. */
export function CreationTip() {
  // Lives in this component alone, so a closed tip is back when the component is mounted anew.
  const [isShown, setShown] = useState(true);
  if (!isShown) return null;
  return (
    <View style={[styles.row, styles.tip]}>
      <Text style={styles.tipText}>如果列表没有您要评价的公开课，您可以自己新建一个。</Text>
      <ButtonImage
        source={right_close}
        accessibilityLabel="关闭提示"
        style={styles.cross}
        containerStyle={styles.target}
        onPress={() => setShown(false)}
      />
    </View>
  );
}

const reasons = '找不到的可能原因\n     1、老师没有建立公开课 \n2、学校没有使用app';
/**
 * `void` drops the promise: the popup only informs, and nothing depends on how it is closed.
 */
const explain = () => void confirm({ title: reasons, force: true, submitTitle: '我知道了' });
/**
 * Both the visible text of the row and the label that a screen reader gives its radio button.
 */
const notFound = '没有找到对应的公开课';

/**
 * Only the radio button calls `onPress`; the text does not react, and the question mark opens the
 * reasons. `choose_buttons` holds the unselected picture at 0 and the selected one at 1.
 */
export const NotFoundRow = ({ isSelected, onPress }: { isSelected: boolean; onPress: () => void }) => (
  <View style={[styles.row, styles.notFound]}>
    <Text style={styles.text}>{notFound}</Text>
    <TouchableWithoutFeedback accessibilityLabel="找不到的可能原因" onPress={explain}>
      <View style={styles.target}>
        <Text style={styles.help}>?</Text>
      </View>
    </TouchableWithoutFeedback>
    <ButtonImage
      source={choose_buttons[isSelected ? 1 : 0]}
      accessibilityLabel={notFound}
      style={styles.radio}
      containerStyle={[styles.target, styles.end]}
      onPress={onPress}
    />
  </View>
);

/**
 * `target` gives the small cross and question mark a touch area of 44 by 36. In `help`, the radius
 * is half the side, which makes a circle, and `lineHeight` equals the height to centre the mark.
 */
const styles = StyleSheet.create({
  row: { paddingLeft: 12, flexDirection: 'row', alignItems: 'center' },
  tip: { backgroundColor: tones.orange.backgroundColor },
  tipText: { flex: 1, fontSize: 12, color: tones.orange.color },
  target: { width: 44, height: 36, alignItems: 'center', justifyContent: 'center' },
  cross: { width: 10, height: 10 },
  notFound: { height: 44, paddingLeft: 24, paddingRight: 12 },
  text: { fontSize: 15, color: colors.text },
  help: {
    width: 18,
    height: 18,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: colors.faint,
    fontSize: 12,
    lineHeight: 18,
    color: colors.white,
    textAlign: 'center',
  },
  radio: { width: 20, height: 20 },
  end: { marginLeft: 'auto' },
});
