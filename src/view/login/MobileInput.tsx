import type { ComponentProps } from 'react';
import { FormInput } from '@/ui/FormInput';

/** Phones fill in their number as "+86 139 0000 0001". */
const plainNumber = (text: string) => text.replace(/\D/g, '').replace(/^86(?=1)/, '').slice(0, 11);

interface MobileInputProps extends ComponentProps<typeof FormInput> {
  onChangeText: (mobile: string) => void;
}

export const MobileInput = ({ onChangeText, ...props }: MobileInputProps) => (
  <FormInput
    placeholder="请输入手机号码"
    keyboardType="phone-pad"
    autoComplete="tel"
    onChangeText={(text) => onChangeText(plainNumber(text))}
    {...props}
  />
);
