import { Keyboard } from 'react-native';

/** Takes the keyboard from the screen, for what opens above it. */
export const leaveFocus = () => Keyboard.dismiss();
