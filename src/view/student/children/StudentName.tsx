import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { FormInput } from '@/ui/inputs/FormInput';

interface StudentNameProps {
  value: string;
  onChange: (name: string) => void;
}

/** The field for a new student's name: the first one to be typed. */
export function StudentName({ value, onChange }: StudentNameProps) {
  const field = useRef<TextInput>(null);
  useViewDidAppear(() => field.current?.focus());
  return (
    <FormInput
      label="姓名"
      ref={field}
      clearable
      value={value}
      onChangeText={onChange}
      placeholder="请输入真实姓名"
      maxLength={6}
    />
  );
}
