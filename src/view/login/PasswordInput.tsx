import type { Ref } from 'react';
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native';
import { ButtonImage } from '@/ui/ButtonImage';
import { eyes } from '@/ui/images';
import { StyledTextInput } from '@/ui/StyledTextInput';

interface PasswordInputProps extends TextInputProps {
  isHidden: boolean;
  toggleHidden: () => void;
  ref?: Ref<TextInput>;
}

/** A password's field with the eye that shows and hides it. */
export const PasswordInput = ({ isHidden, toggleHidden, ...props }: PasswordInputProps) => (
  <>
    <StyledTextInput {...props} secureTextEntry={isHidden} autoCapitalize="none" autoCorrect={false} style={styles.field} />
    <ButtonImage
      source={eyes[isHidden ? 0 : 1]}
      accessibilityLabel={isHidden ? '显示密码' : '隐藏密码'}
      style={styles.eye}
      containerStyle={styles.button}
      onPress={toggleHidden}
    />
  </>
);

const styles = StyleSheet.create({
  field: { flex: 1 },
  eye: { width: 20, height: 20 },
  button: { width: 40, height: 44 },
});
