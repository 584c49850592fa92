import { useState, type Ref } from 'react';
import { TextInput as Plain, type TextInputProps } from 'react-native';
import { system } from '@/platform/device/system';

type FieldProps = TextInputProps & { ref?: Ref<Plain> };

export const TextInput = (props: FieldProps) =>
  system.os === 'ios' && props.maxLength ? <ComposingInput {...props} /> : <Plain {...props} />;

/**
 * An iPhone counts the letters of a word that is still being composed, and would take no more of them: a Chinese name of
 * three characters has twelve. So the field itself gets no limit there: the caller hears what fits, and the rest goes when
 * the field is left.
 */
function ComposingInput({ maxLength, value, onChangeText, onBlur, ...props }: FieldProps) {
  const [typed, setTyped] = useState<string>();
  return (
    <Plain
      {...props}
      value={typed?.slice(0, maxLength) === value ? typed : value}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(text.slice(0, maxLength));
      }}
      onBlur={(event) => {
        setTyped(undefined);
        onBlur?.(event);
      }}
    />
  );
}
