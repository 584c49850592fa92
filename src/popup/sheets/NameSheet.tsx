import { useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { useBusy } from '@/ui/buttons/useBusy';
import { FormInput } from '@/ui/inputs/FormInput';
import { column } from '@/ui/layout/column';
import { SheetFrame } from './SheetFrame';

interface NameSheetProps extends PopupProps {
  title: string;
  /** Also what is said when there is no name. */
  placeholder: string;
  name?: string;
  maxLength?: number;
  /** Blanks alone pass for a name. */
  takesBlanks?: boolean;
  /** May save it; the sheet stays when that fails. */
  submit: (name: string) => unknown;
  children?: ReactNode;
}

/** A sheet that asks for a name, and for whatever stands below it. */
export function NameSheet(props: NameSheetProps) {
  const { title, placeholder, name, maxLength, takesBlanks, submit, children, hide } = props;
  const [text, setText] = useState(name ?? '');
  const { isBusy, run } = useBusy();
  function save() {
    if (!(takesBlanks ? text : text.trim())) return Toast.error(placeholder);
    Keyboard.dismiss();
    void run(async () => {
      await submit(text);
      hide();
    });
  }
  return (
    <SheetFrame title={title} hide={hide} isSaving={isBusy} confirm={{ enabled: !isBusy, onPress: save }}>
      <ScrollView contentContainerStyle={[column.form, styles.body]} keyboardShouldPersistTaps="handled">
        <FormInput
          clearable
          maxLength={maxLength}
          onSubmitEditing={save}
          placeholder={placeholder}
          value={text}
          onChangeText={setText}
          rowStyle={styles.field}
        />
        {children}
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ body: { paddingBottom: 16 }, field: { marginHorizontal: 16 } });
