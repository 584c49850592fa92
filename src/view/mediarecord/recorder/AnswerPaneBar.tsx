/*
 * Draws one pill button per answer pane inside a bar that folds away. It keeps no state of its
 * own: the caller says which panes are shown, this picks the colours and the arrow, and a press
 * goes straight back to the caller.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images, arrow_up_white } from '@/ui/images';
import { FoldedTools } from './FoldedTools';

interface PaneButton {
  title: string;
  isShown: boolean;
  onPress: () => void;
}

/**
 * Titles serve as keys, so no two buttons may share one.
 */
export const AnswerPaneBar = ({ buttons }: { buttons: PaneButton[] }) => (
  <FoldedTools name="题目" style={styles.bar}>
    {buttons.map(({ title, isShown, onPress }) => (
      <TouchableWithoutFeedback key={title} onPress={onPress} accessibilityState={{ selected: isShown }}>
        <View style={[styles.button, isShown && styles.shown]}>
          <Text style={[styles.title, isShown && styles.shownTitle]}>{title}</Text>
          <Image source={isShown ? arrow_up_white : arrow_images[0]} style={styles.arrow} />
        </View>
      </TouchableWithoutFeedback>
    ))}
  </FoldedTools>
);

/**
 * The radius of 13 is half the height of 26, which makes the ends fully round. Change them
 * together.
 */
const styles = StyleSheet.create({
  bar: { top: 0, height: 48 },
  button: {
    width: 92,
    height: 26,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderWidth: 1,
    borderRadius: 13,
    borderColor: colors.primary,
    backgroundColor: colors.white,
  },
  shown: { backgroundColor: colors.primary },
  title: { fontSize: 13, color: colors.primary },
  shownTitle: { color: colors.white },
  arrow: { width: 9, height: 6 },
});
