/*
 * A phone field that passes each change through typedMobile before its owner sees it.
 */
import type { ComponentProps } from 'react';
import { typedMobile } from '@/domain/account/mobile';
import { FormInput } from '@/ui/inputs/FormInput';

interface MobileInputProps extends ComponentProps<typeof FormInput> {
  onChangeText: (mobile: string) => void;
}

/**
 * The other props come last and may replace the defaults, but onChangeText is taken out first, so
 * the filter stays in place.
 */
export const MobileInput = ({ onChangeText, ...props }: MobileInputProps) => (
  <FormInput
    placeholder="请输入手机号码"
    keyboardType="phone-pad"
    autoComplete="tel"
    onChangeText={(text) => onChangeText(typedMobile(text))}
    {...props}
  />
);
