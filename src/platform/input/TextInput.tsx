import { useState, type Ref } from 'react';
import { TextInput as Plain, type TextInputProps } from 'react-native';
import { system } from '@/platform/device/system';

type Keeps = (text: string) => string;

export interface FieldProps extends TextInputProps {
  ref?: Ref<Plain>;
  /** How much of a text the caller keeps, where that is no matter of `maxLength`. */
  keeps?: Keeps;
}

export function TextInput({ keeps, ...props }: FieldProps) {
  const { maxLength } = props;
  const limit = keeps ?? (maxLength ? (text: string) => text.slice(0, maxLength) : undefined);
  return system.os === 'ios' && limit ? <ComposingInput {...props} keeps={limit} /> : <Plain {...props} />;
}

/**
 * An iPhone counts the letters of a word that is still being composed, and would take no more of them: a Chinese name of
 * three characters has twelve. So the field itself gets no limit there: the caller hears what fits, and the rest goes when
 * the field is left.
 */
function ComposingInput({ keeps, maxLength, value, onChangeText, onBlur, ...props }: FieldProps & { keeps: Keeps }) {
  const [typed, setTyped] = useState<string>();
  return (
    <Plain
      {...props}
      value={typed !== undefined && keeps(typed) === value ? typed : value}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(keeps(text));
      }}
      onBlur={(event) => {
        setTyped(undefined);
        onBlur?.(event);
      }}
    />
  );
}
