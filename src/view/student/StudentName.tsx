/*
 * Wraps the name input in a labelled form row and gives it the focus when the page has appeared.
 * The text belongs to the parent, which also has to trim it; the input merely limits it to 6
 * characters.
 */
import { useRef } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { StyledTextInput } from '@/ui/StyledTextInput';
import { FormRow } from '../login/FormPage';

interface StudentNameProps {
  value: string;
  onChange: (name: string) => void;
}

/** The field for a new student's name: the first one to be typed. */
export function StudentName({ value, onChange }: StudentNameProps) {
  const field = useRef<TextInput>(null);
  // Focusing waits for the view to appear; the `?.` covers an input that isn't mounted at that
  // moment.
  useViewDidAppear(() => field.current?.focus());
  return (
    <FormRow label="姓名">
      <StyledTextInput
        ref={field}
        clearable
        value={value}
        onChangeText={onChange}
        placeholder="请输入真实姓名"
        maxLength={6}
        containerStyle={styles.field}
      />
    </FormRow>
  );
}

const styles = StyleSheet.create({ field: { flex: 1 } });
