import { Keyboard } from 'react-native';

let leaveEditor = () => {};

/** A web view that is written in keeps its keyboard until it is told to leave its text. */
export function onEditorFocus(leave: () => void) {
  leaveEditor = leave;
}

export function closeKeyboard() {
  Keyboard.dismiss();
  leaveEditor();
}
