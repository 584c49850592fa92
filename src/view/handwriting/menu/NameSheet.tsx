/*
 * Provides a sheet with one text field and room for more content, and passes the typed text to
 * `submit` when it is confirmed.
 */
import { useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { Toast } from '@/popup/Toast';
import { FormInput } from '@/ui/inputs/FormInput';
import { column } from '@/ui/layout/column';

interface NameSheetProps extends PopupProps {
  title: string;
  /** Also what is said when there is no name. */
  placeholder: string;
  /**
   * Fills the field at first; later changes to it do not replace what has been typed.
   */
  name?: string;
  submit: (name: string) => void;
  children?: ReactNode;
}

/** A sheet that asks for a name, and for whatever stands below it. */
export function NameSheet({ title, placeholder, name = '', submit, children, hide, hideThen }: NameSheetProps) {
  const [text, setText] = useState(name);
  // Spaces alone count as no name: the sheet then stays and shows `placeholder` as an error.
  // Otherwise `submit` is handed to `hideThen` rather than called here.
  const onPress = () => (text.trim() ? hideThen(() => submit(text)) : Toast.error(placeholder));
  // `keyboardShouldPersistTaps` lets a tap on one of the `children` take effect while the keyboard
  // is open, instead of just closing it.
  return (
    <SheetFrame title={title} hide={hide} confirm={{ onPress }}>
      <ScrollView contentContainerStyle={[column.form, styles.body]} keyboardShouldPersistTaps="handled">
        <FormInput placeholder={placeholder} value={text} onChangeText={setText} rowStyle={styles.field} />
        {children}
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ body: { paddingBottom: 16 }, field: { marginHorizontal: 16 } });
