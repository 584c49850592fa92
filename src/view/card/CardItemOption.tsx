/*
 * Draws one answer option as a pill, with an image for judge questions and the option's mark as
 * text for other types. It keeps no state: OptionRow tells it whether it is selected and hears of
 * a press.
 */
import { Image, Pressable, StyleSheet, Text } from 'react-native';
import { optionMark } from '@/domain/works/answerContent';
import { isType, QbType, type QbTypeId } from '@/domain/works/questionTypes';
import { colors } from '@/ui/colors';
import { select_options } from '@/ui/images';

interface CardItemOptionProps {
  index: number;
  qbTypeId?: QbTypeId;
  isSelected: boolean;
  /**
   * Margin on each side, so two neighbours stand twice this far apart.
   */
  space: number;
  width: number;
  /**
   * Without it the pill is disabled and merely shows its state, as in a preview.
   */
  onPress?: () => void;
}

export function CardItemOption({ index, qbTypeId, isSelected, space, width, onPress }: CardItemOptionProps) {
  const color = isSelected ? colors.white : colors.text;
  // Also serves as the accessibility label, so that a judge option, drawn as an image alone, still
  // has a name.
  const mark = optionMark(qbTypeId, index);
  return (
    <Pressable
      role="checkbox"
      aria-label={mark}
      aria-checked={isSelected}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={5}
      style={[styles.pill, { width, marginHorizontal: space }, isSelected && styles.chosen]}
    >
      {isType(qbTypeId, QbType.judge) ? (
        <Image
          source={select_options[index === 1 ? 1 : 0]}
          tintColor={color}
          style={styles.mark}
          resizeMode="contain"
        />
      ) : (
        <Text style={{ color }}>{mark}</Text>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: 24,
    marginVertical: 5,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.line,
  },
  chosen: { backgroundColor: colors.primary },
  mark: { width: 12, height: 12 },
});
