/*
 * Shows the button that clears strokes, and a menu in its place when there may be doodles too.
 * Clearing strokes first asks about the history and hands the answer to `onClear`; clearing
 * doodles goes straight to the store, without a question or a callback.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { clearDoodles } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { colors } from '@/ui/colors';
import { clear_strokes } from '@/ui/images/pen';
import { askForHistory } from '../clearing/askForHistory';

interface ClearControlProps {
  /** There are doodles to clear, too. */
  hasDoodles?: boolean;
  isHorizontal?: boolean;
  isUpward?: boolean;
  /**
   * Called for strokes only, and not when the question was left unanswered.
   */
  onClear?: (isHistory: boolean) => void;
}

const label = '清除笔迹';

/** Begins to clear the page on show; whoever shows it does the rest. */
export function ClearControl({ hasDoodles, isHorizontal, isUpward, onClear }: ClearControlProps) {
  async function begin() {
    const isHistory = await askForHistory(isHorizontal);
    // `false` is as good an answer as `true`, so the test is for `undefined`: a plain truth test
    // would drop it.
    if (isHistory !== undefined) onClear?.(isHistory);
  }
  if (!hasDoodles)
    return (
      <ButtonImage
        source={clear_strokes}
        accessibilityLabel={label}
        style={styles.icon}
        containerStyle={styles.area}
        onPress={() => void begin()}
      />
    );
  // The menu reports the place of what was pressed, and `run` is looked up by it, so the options
  // must be drawn from this list in its order.
  const choices = [
    { name: '笔迹', run: () => void begin() },
    { name: '涂鸦', run: () => dispatch(clearDoodles()) },
  ];
  return (
    <PopoverMenu
      accessibilityLabel={label}
      trigger={
        <View style={styles.area}>
          <Image source={clear_strokes} style={styles.icon} />
        </View>
      }
      options={choices.map(({ name }) => (
        <Text key={name} style={styles.choice}>
          {name}
        </Text>
      ))}
      onPress={(place) => choices[place]!.run()}
      optionsContainerStyle={isHorizontal && styles.row}
      isLast={isUpward}
    />
  );
}

const styles = StyleSheet.create({
  area: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  choice: { paddingHorizontal: 16, lineHeight: 40, fontSize: 14, textAlign: 'center', color: colors.text },
  row: { width: 130, flexDirection: 'row' },
});
