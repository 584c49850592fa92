import type { Ref } from 'react';
import type { TextInput } from 'react-native';
import { FormInput } from '@/ui/inputs/FormInput';
import { CountDownButton, type CountDownHandle } from './CountDownButton';

interface CodeInputProps {
  value: string;
  onChange: (code: string) => void;
  /** An answer of true starts the countdown. */
  requestCode: () => boolean;
  countdown?: Ref<CountDownHandle>;
  ref?: Ref<TextInput>;
}

export const codeLength = 6;

/** The field for a code that comes by message, and the button that has it sent. */
export const CodeInput = ({ value, onChange, requestCode, countdown, ref }: CodeInputProps) => (
  <FormInput
    ref={ref}
    value={value}
    onChangeText={onChange}
    placeholder="请输入验证码"
    keyboardType="number-pad"
    maxLength={codeLength}
    autoComplete="one-time-code"
    right={
      <CountDownButton
        ref={countdown}
        defaultCountdown={false}
        startTitle="获取验证码"
        countDownTitle="剩余"
        onPress={requestCode}
      />
    }
  />
);
