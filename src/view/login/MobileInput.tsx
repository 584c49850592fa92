import type { ComponentProps } from 'react';
import { FormInput } from '@/ui/FormInput';

export const MobileInput = (props: ComponentProps<typeof FormInput>) => (
  <FormInput placeholder="请输入手机号码" maxLength={11} keyboardType="phone-pad" autoComplete="tel" {...props} />
);
