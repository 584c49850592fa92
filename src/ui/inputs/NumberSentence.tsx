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
    <StyledTextInput
      {...input}
      accessibilityLabel={label}
      keyboardType="number-pad"
      containerStyle={styles.box}
      style={styles.field}
    />
    <Text style={styles.text}>{after}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  text: { fontSize: 14, color: colors.text },
  box: { width: 52, height: 32, borderWidth: 1, borderColor: colors.placeholder, borderRadius: 6 },
  field: { width: 50, height: 30, fontSize: 14, textAlign: 'center' },
});
