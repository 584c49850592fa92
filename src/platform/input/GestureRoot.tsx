import { GestureHandlerRootView } from 'react-native-gesture-handler';

/** What views with gestures must stand in on a phone. */
export const GestureRoot = GestureHandlerRootView;
