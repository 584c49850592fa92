/*
 * Draws a pill with the chosen value or, without one, the placeholder, and passes a tap on it to
 * the caller, who opens the sheet and keeps the value. The cross stands beside the touchable and
 * not inside it, so clearing and choosing remain two targets.
 */
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_images } from '@/ui/images';
import { fieldPill } from './fieldPill';

interface ChoiceBoxProps {
  /** What was chosen; absent: nothing yet. */
  value?: string;
  placeholder: string;
  accessibilityLabel?: string;
  /** None: there is nothing to choose. */
  onPress?: () => void;
  /** A cross that takes the choice back. */
  clear?: { accessibilityLabel: string; onPress: () => void };
  style?: StyleProp<ViewStyle>;
}

/** A field whose value is picked from a sheet. */
export function ChoiceBox({ value, placeholder, clear, style, ...target }: ChoiceBoxProps) {
  // Cross and arrow exclude each other. Only `undefined` counts as nothing chosen here, whereas
  // the text falls back to the placeholder for an empty string too.
  const canClear = clear && value !== undefined;
  return (
    <View style={[fieldPill, style]}>
      <TouchableWithoutFeedback {...target}>
        <View style={styles.choice}>
          <Text numberOfLines={1} allowFontScaling={false} style={[styles.value, !value && styles.placeholder]}>
            {value || placeholder}
          </Text>
          {target.onPress && !canClear && <Image source={arrow_images[0]} style={styles.arrow} />}
        </View>
      </TouchableWithoutFeedback>
      {canClear && <ClearButton {...clear} />}
    </View>
  );
}

/**
 * `flex: 1` on the value pushes the arrow to the right end.
 */
const styles = StyleSheet.create({
  choice: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center' },
  value: { flex: 1, fontSize: 15, color: colors.text },
  placeholder: { color: colors.hint },
  arrow: { marginLeft: 4, marginRight: 8, width: 10, height: 6 },
});
