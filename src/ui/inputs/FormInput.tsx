/*
 * Joins a label, a `StyledTextInput` and an optional element into one form row; props not meant
 * for the row go on to the input.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { FormRow } from '@/ui/rows/FormRow';
import { StyledTextInput } from './StyledTextInput';

interface FormInputProps extends ComponentProps<typeof StyledTextInput> {
  label?: string;
  /** Stands after the field. */
  right?: ReactNode;
  /**
   * Styles the row. `style` and `containerStyle` are set after the spread, so a caller's own have
   * no effect.
   */
  rowStyle?: StyleProp<ViewStyle>;
}

/** A line of a form for a text. */
export const FormInput = ({ label, right, rowStyle, ...input }: FormInputProps) => (
  <FormRow label={label} style={rowStyle}>
    <StyledTextInput {...input} style={styles.field} containerStyle={styles.fill} />
    {right}
  </FormRow>
);

const styles = StyleSheet.create({ fill: { flex: 1 }, field: { flex: 1, height: 48 } });
