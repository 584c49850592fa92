/*
 * Asks for one name in a dialog box and hands it to the caller. The typed text lives in local
 * state, beginning with `defaultValue`; saving checks it, dismisses the keyboard and passes
 * `submit` on through `hideThen`.
 */
import { useState } from 'react';
import { Keyboard, Text } from 'react-native';
import { DialogBox } from '@/popup/alerts/DialogBox';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { sheetStyles } from './sheetStyles';

export const inputNameComponentName = 'PopInputName';

interface PopInputNameProps extends PopupProps {
  title: string;
  defaultValue?: string;
  submit: (name: string) => void;
}

function PopInputName({ title, defaultValue = '', submit, hide, hideThen }: PopInputNameProps) {
  const [name, setName] = useState(defaultValue);
  const request = `请输入${title}`;
  function save() {
    // Only the empty string is stopped here, and the dialog stays open for another try. The toast
    // repeats the placeholder: with 组名 as the title both read 请输入组名.
    if (!name) return Toast.error(request);
    Keyboard.dismiss();
    hideThen(() => submit(name));
  }
  return (
    <DialogBox title={title} hide={hide} cancel={null} submit={save}>
      <Text style={sheetStyles.label}>名称</Text>
      <StyledTextInput
        value={name}
        onChangeText={setName}
        placeholder={request}
        style={[sheetStyles.field, sheetStyles.inset]}
      />
    </DialogBox>
  );
}

export const inputName = defineAlert(inputNameComponentName, PopInputName, { closable: false });
