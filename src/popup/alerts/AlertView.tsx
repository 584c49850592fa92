/*
 * Shows a title and a description above one or two buttons, within AlertFrame. Answers only pass
 * through: a press calls `cancel` or `submit`, and the back key is left to `dismiss`. Nothing here
 * closes the alert, so the callbacks must do that themselves, as those of `confirm` do.
 */
import { ScrollView, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { AlertFrame } from './AlertFrame';
import { DialogButtons } from './DialogButtons';

export interface AlertProps {
  title?: string;
  description?: string;
  /**
   * Left out, this and `submitTitle` fall back to the defaults of DialogButtons.
   */
  cancelTitle?: string;
  submitTitle?: string;
  /**
   * May be absent and the button still shows, since it gets a wrapper in any case; only `force`
   * takes the button away.
   */
  cancel?: () => void;
  submit?: () => void;
  /** The back key; none: a button must be pressed. */
  dismiss?: () => void;
  /** No cancel button. */
  force?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Turned by 90 degrees, for screens held in landscape. */
  isHorizontal?: boolean;
}

export function AlertView({
  title,
  description,
  cancelTitle,
  submitTitle,
  cancel,
  submit,
  dismiss,
  force,
  containerStyle,
  titleStyle,
  descriptionStyle,
  isHorizontal,
}: AlertProps) {
  return (
    <AlertFrame hide={dismiss} style={[styles.box, isHorizontal && styles.turned, containerStyle]}>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.texts}>
        {!!title && (
          <Text style={[styles.title, titleStyle]} accessibilityRole="header" aria-level={2}>
            {title}
          </Text>
        )}
        {!!description && <Text style={[styles.description, descriptionStyle]}>{description}</Text>}
      </ScrollView>
      <View style={styles.buttons}>
        <DialogButtons
          cancelTitle={cancelTitle}
          cancel={force ? undefined : () => cancel?.()}
          submitTitle={submitTitle}
          submit={() => submit?.()}
          style={styles.button}
        />
      </View>
    </AlertFrame>
  );
}

/**
 * The padding leaves 280 - 2 * 16 = 248 for the buttons. Two of 108 take 216, and the other 32 are
 * spread as three gaps of about 10.7, so a wider button soon runs out of room.
 */
const styles = StyleSheet.create({
  box: { width: 280, paddingHorizontal: 16, paddingVertical: 20 },
  turned: { transform: [{ rotate: '90deg' }] },
  // The buttons stay in sight, however long the text is.
  scroll: { flexGrow: 0, flexShrink: 1 },
  texts: { minHeight: 76, paddingBottom: 12, justifyContent: 'center' },
  title: { fontSize: 16, lineHeight: 28, color: colors.text, textAlign: 'center' },
  description: { fontSize: 14, lineHeight: 28, color: colors.secondary, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 108, height: 37, borderRadius: 3 },
});
