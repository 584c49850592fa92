import type { ComponentProps, ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { HeaderTitle } from '@/nav/HeaderTitle';
import { AutoBlurContainer } from '@/ui/AutoBlurContainer';
import { Button, type ButtonProps } from '@/ui/Button';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/StyledTextInput';

const widest = 520;
const margin = 24;

/** The space between a form's margins. */
export const useFormWidth = () => Math.min(useWindowDimensions().width, widest) - 2 * margin;

interface FormPageProps {
  title?: string;
  content?: string;
  children: ReactNode;
  /** The button that sends the form; it stays in sight when the fields don't fit the screen. */
  submit?: Pick<ButtonProps, 'title' | 'enabled' | 'loading' | 'onPress'>;
}

/** A page with a heading and a few fields, no wider than reads well. */
export const FormPage = ({ title, content, children, submit }: FormPageProps) => (
  <AutoBlurContainer style={styles.page}>
    <ScrollView
      automaticallyAdjustKeyboardInsets
      keyboardShouldPersistTaps="handled"
      style={styles.scroll}
      contentContainerStyle={styles.column}
    >
      {!!title && (
        <View style={styles.heading}>
          <HeaderTitle title={title} content={content} />
        </View>
      )}
      {children}
    </ScrollView>
    {submit && (
      <View style={styles.column}>
        <Button {...submit} />
      </View>
    )}
  </AutoBlurContainer>
);

interface FormRowProps {
  label?: string;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A field on a line of its own. */
export const FormRow = ({ label, children, style }: FormRowProps) => (
  <View style={[styles.row, style]}>
    {!!label && <Text style={styles.label}>{label}</Text>}
    {children}
  </View>
);

interface FormInputProps extends ComponentProps<typeof StyledTextInput> {
  label?: string;
  /** Stands after the field. */
  right?: ReactNode;
  rowStyle?: StyleProp<ViewStyle>;
}

export const FormInput = ({ label, right, rowStyle, ...input }: FormInputProps) => (
  <FormRow label={label} style={rowStyle}>
    <StyledTextInput {...input} style={styles.field} containerStyle={styles.fill} />
    {right}
  </FormRow>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // As high as its content, so that a short form has its button right below.
  scroll: { flexGrow: 0 },
  column: { width: '100%', maxWidth: widest, alignSelf: 'center', paddingHorizontal: margin, paddingVertical: 16 },
  heading: { marginBottom: 24 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  label: { width: 72, flexShrink: 0, fontSize: 16, color: colors.text },
  fill: { flex: 1 },
  field: { flex: 1, minWidth: 0, height: 48 },
});
