/*
 * Draws the standard alert, a box with optional texts above one or two buttons, and answers the
 * back key while it is mounted. It keeps no state and closes nothing: a way out only calls
 * `cancel` or `submit`, and taking the alert off the screen is up to the caller.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useBackKey } from '@/platform/backKey';
import { Button } from '@/ui/Button';

export interface AlertProps {
  /**
   * Left out when empty as well as when absent.
   */
  title?: string;
  description?: string;
  cancelTitle?: string;
  submitTitle?: string;
  /**
   * Called by the cancel button and by the back key, and by neither when `force` is set.
   */
  cancel?: () => void;
  submit?: () => void;
  /** No cancel button: the alert must be answered. */
  force?: boolean;
  /**
   * Applied last, so a `transform` in it replaces the turn by `isHorizontal`.
   */
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  /** Turned by 90 degrees, for screens held in landscape. */
  isHorizontal?: boolean;
}

export function AlertView({
  title,
  description,
  cancelTitle = '取消',
  submitTitle = '确定',
  cancel,
  submit,
  force,
  containerStyle,
  titleStyle,
  descriptionStyle,
  isHorizontal,
}: AlertProps) {
  // True in both cases marks the key as handled, so nothing else acts on it. With `force` the
  // press is thus swallowed without an answer.
  useBackKey(() => {
    if (!force) cancel?.();
    return true;
  });
  return (
    <View style={styles.screen} pointerEvents="box-none">
      <View style={[styles.box, isHorizontal && styles.turned, containerStyle]}>
        <View style={styles.texts}>
          {!!title && <Text style={[styles.title, titleStyle]}>{title}</Text>}
          {!!description && <Text style={[styles.description, descriptionStyle]}>{description}</Text>}
        </View>
        <View style={styles.buttons}>
          {!force && (
            <Button
              title={cancelTitle}
              enabled
              onPress={cancel}
              containStyle={[styles.button, styles.cancel]}
              textStyle={styles.cancelText}
            />
          )}
          <Button
            title={submitTitle}
            enabled
            onPress={submit}
            containStyle={styles.button}
            textStyle={styles.buttonText}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * One line of title and one of description take 28 + 28 = 56, less than the `minHeight` of 70, so
 * the box is as high with one of them as with both. Inside its padding it is 280 - 32 = 248 wide:
 * two buttons of 108 leave 32 to spread around them.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: 280, borderRadius: 16, backgroundColor: '#FFFFFF', paddingHorizontal: 16, paddingVertical: 20 },
  turned: { transform: [{ rotate: '90deg' }] },
  texts: { minHeight: 70, justifyContent: 'center' },
  title: { fontSize: 16, lineHeight: 28, color: '#000E18', textAlign: 'center' },
  description: { fontSize: 14, lineHeight: 28, color: '#666666', textAlign: 'center' },
  buttons: { marginTop: 6, flexDirection: 'row', justifyContent: 'space-evenly' },
  button: { width: 108, height: 37, borderRadius: 3 },
  buttonText: { fontSize: 16 },
  cancel: { backgroundColor: '#FFFFFF', borderWidth: 1, borderColor: '#E8E8E8' },
  cancelText: { fontSize: 16, color: '#0096FF' },
});
