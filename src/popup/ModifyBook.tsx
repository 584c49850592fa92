/*
 * Asks for a name in a sheet with one text field. The text lives in the component's state; the
 * sheet's confirm button and the keyboard's submit key both run `save`, which refuses an empty
 * text and otherwise closes the sheet before `submit` gets the name.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { defineSheet, type PopupProps } from './define';
import { SheetFrame } from './SheetFrame';
import { Toast } from './Toast';

export const modifyBookComponentName = 'ModifyBook';

interface ModifyBookProps extends PopupProps {
  name?: string;
  /**
   * Gets the text as it stands in the field, also when it equals the old name.
   */
  submit: (name: string) => void;
}

/** Asks for a new name. */
function ModifyBook({ name, submit, hide, hideThen }: ModifyBookProps) {
  // `name` is only the starting value: a later change of it doesn't overwrite what was typed.
  const [text, setText] = useState(name ?? '');
  function save() {
    // Returns before `hideThen`, so the sheet stays open for another try.
    if (!text) return Toast.error('请输入名称');
    Keyboard.dismiss();
    hideThen(() => submit(text));
  }
  return (
    <SheetFrame title="重命名" hide={hide} confirm={{ onPress: save }} style={styles.sheet}>
      <View style={[column.form, styles.body]}>
        <StyledTextInput
          clearable
          value={text}
          onChangeText={setText}
          onSubmitEditing={save}
          placeholder="请输入名称"
          maxLength={20}
          containerStyle={styles.field}
        />
      </View>
    </SheetFrame>
  );
}

export const modifyBook = defineSheet(modifyBookComponentName, ModifyBook);

const styles = StyleSheet.create({
  sheet: { height: 260 },
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: 16 },
  field: { height: 48, paddingLeft: 14, paddingRight: 6, borderRadius: 8, backgroundColor: colors.page },
});
