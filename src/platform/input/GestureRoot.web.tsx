import { View } from 'react-native';

/** Browsers need no root for gestures, so their code loads with the first screen that has some. */
export const GestureRoot = View;
