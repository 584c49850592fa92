import { use } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { TextInput, type FieldProps } from '@/platform/input/TextInput';
import { ClearButton } from '@/ui/buttons/ClearButton';
import { colors } from '@/ui/colors';
import { TypingContext } from '@/ui/layout/FormScroll';

interface StyledTextInputProps extends FieldProps {
  /** Shows an icon that empties the field while it holds text; needs `value`. */
  clearable?: boolean;
  /** Of the row that holds field and icon. */
  containerStyle?: StyleProp<ViewStyle>;
}

/** The app's text field. */
export const StyledTextInput = ({ style, clearable, containerStyle, ...props }: StyledTextInputProps) => {
  const tellTyping = use(TypingContext);
  const field = (
    <TextInput
      selectionColor={colors.primary}
      placeholderTextColor={colors.placeholder}
      {...props}
      onFocus={(event) => {
        tellTyping();
        props.onFocus?.(event);
      }}
      onChangeText={(text) => {
        tellTyping();
        props.onChangeText?.(text);
      }}
      style={[styles.field, clearable && styles.withIcon, style]}
    />
  );
  if (!clearable) return field;
  return (
    <View style={[styles.row, containerStyle]}>
      {field}
      {!!props.value && <ClearButton onPress={() => props.onChangeText?.('')} />}
    </View>
  );
};

const styles = StyleSheet.create({
  // By itself a browser makes every field wide enough for twenty characters.
  field: { minWidth: 0, padding: 0, fontSize: 16, color: colors.text, borderBottomColor: 'transparent' },
  withIcon: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center' },
});
