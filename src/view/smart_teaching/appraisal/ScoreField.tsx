/*
 * Turns typed text into an item's score and hands the changed item to the parent, which has to
 * pass it back for the field to show it. The text styles that the other scoring views share are
 * kept here too.
 */
import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { exceedsWeight, handleChange, type EditedItem } from '@/domain/research/appraisal';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

interface ScoreFieldProps {
  item: EditedItem;
  /** Shown until something is entered. */
  start?: number;
  placeholder?: string;
  onChange: (item: EditedItem) => void;
  style?: StyleProp<TextStyle>;
}

/** A typed score; one above the item's weight empties it. */
export function ScoreField({ item, start, placeholder, onChange, style }: ScoreFieldProps) {
  function typed(text: string) {
    const ocScore = handleChange(text);
    const isRefused = exceedsWeight(item, ocScore);
    if (isRefused) Toast.error('分数不可超过权重值');
    // A refused score becomes '' and not undefined, because only undefined or null falls back to
    // `start`. With a `start` of 8, the field goes blank after a refusal and doesn't jump back to
    // 8.
    onChange({ ...item, ocScore: isRefused ? '' : ocScore });
  }
  // A `start` of 0 shows as blank, whereas an entered 0 stays visible.
  return (
    <StyledTextInput
      value={String(item.ocScore ?? (start || ''))}
      onChangeText={typed}
      accessibilityLabel={`${item.name}得分`}
      placeholder={placeholder}
      keyboardType="decimal-pad"
      style={[scoreStyles.field, style]}
    />
  );
}

export const scoreStyles = StyleSheet.create({
  field: { height: 40, paddingHorizontal: 12, borderRadius: 6, backgroundColor: colors.page, color: colors.danger },
  score: { fontSize: 16, color: colors.danger },
});
