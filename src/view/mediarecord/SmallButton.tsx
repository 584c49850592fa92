import { StyleSheet } from 'react-native';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';

export interface SmallButtonProps extends Pick<ButtonProps, 'title' | 'enabled' | 'onPress'> {
  /** The colour of its outline; none: it is filled. */
  outline?: string;
}

/** One of the buttons at the foot of a card. */
export const SmallButton = ({ outline, enabled = true, ...button }: SmallButtonProps) => (
  <Button
    {...button}
    enabled={enabled}
    containStyle={[styles.button, !!outline && [styles.outlined, { borderColor: outline }]]}
    textStyle={[styles.text, !!outline && { color: outline }]}
  />
);

const styles = StyleSheet.create({
  button: { height: 30, minWidth: 62, paddingHorizontal: 12, borderRadius: 15 },
  outlined: { borderWidth: 1, backgroundColor: colors.white },
  text: { fontSize: 13 },
});
