/*
 * Draws the sentence as a wrapping row: first the words before, then an inner row that moves to
 * the next line as one piece. The value, its length limit and the change handler pass through
 * untouched to the field, so the caller gets the typed string and must check itself that it is a
 * number.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';
import { StyledTextInput } from './StyledTextInput';

interface NumberSentenceProps {
  before: string;
  after: string;
  /** What the number is. */
  label: string;
  value: string;
  maxLength: number;
  onChangeText: (typed: string) => void;
}

/** A sentence with a small number field in it. */
export const NumberSentence = ({ before, after, label, ...input }: NumberSentenceProps) => (
  <View style={styles.row}>
    <Text style={styles.text}>{before}</Text>
    <View style={styles.row}>
      <StyledTextInput {...input} accessibilityLabel={label} keyboardType="number-pad" style={styles.field} />
      <Text style={styles.text}>{after}</Text>
    </View>
  </View>
);

/**
 * The field names `borderBottomColor` too, because StyledTextInput makes that edge transparent and
 * a plain `borderColor` doesn't override a single side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  text: { fontSize: 14, color: colors.text },
  field: {
    width: 52,
    height: 32,
    borderWidth: 1,
    borderBottomColor: colors.placeholder,
    borderColor: colors.placeholder,
    borderRadius: 6,
    fontSize: 14,
    textAlign: 'center',
  },
});
