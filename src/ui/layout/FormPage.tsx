import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { column } from './column';
import { FormScroll } from './FormScroll';
import { HeaderTitle } from './HeaderTitle';

const margin = 24;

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
    <FormScroll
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
    </FormScroll>
    {submit && (
      <View style={styles.column}>
        <Button {...submit} />
      </View>
    )}
  </AutoBlurContainer>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  // As high as its content, so that a short form has its button right below.
  scroll: { flexGrow: 0 },
  column: { ...column.form, paddingHorizontal: margin, paddingVertical: 16 },
  heading: { marginBottom: 24 },
});
