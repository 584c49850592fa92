/*
 * Wraps FormInput for passwords; its own settings follow the caller's props, so hiding, capitals
 * and correction can't be overridden from outside.
 */
import type { Ref } from 'react';
import { StyleSheet, type StyleProp, type TextInput, type TextInputProps, type ViewStyle } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { eyes } from '@/ui/images';
import { FormInput } from '@/ui/inputs/FormInput';

interface PasswordInputProps extends TextInputProps {
  label?: string;
  rowStyle?: StyleProp<ViewStyle>;
  /**
   * The owner keeps this state and changes it in toggleHidden. The eye's label names what a press
   * will do, so a hidden password has the label for showing it.
   */
  isHidden: boolean;
  toggleHidden: () => void;
  ref?: Ref<TextInput>;
}

/** A password's field with the eye that shows and hides it. */
export const PasswordInput = ({ isHidden, toggleHidden, ...props }: PasswordInputProps) => (
  <FormInput
    {...props}
    secureTextEntry={isHidden}
    autoCapitalize="none"
    autoCorrect={false}
    right={
      <ButtonImage
        source={eyes[isHidden ? 0 : 1]}
        accessibilityLabel={isHidden ? '显示密码' : '隐藏密码'}
        style={styles.eye}
        containerStyle={styles.button}
        onPress={toggleHidden}
      />
    }
  />
);

const styles = StyleSheet.create({
  eye: { width: 20, height: 20 },
  button: { width: 40, height: 44 },
});
