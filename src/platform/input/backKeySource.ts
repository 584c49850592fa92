import { BackHandler } from 'react-native';

/** Asked when the system's back key is pressed, the latest first; true ends the search. */
export type BackKeyHandler = () => boolean;

/** The result ends it. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
