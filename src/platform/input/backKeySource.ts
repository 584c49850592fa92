import { BackHandler } from 'react-native';
import type { BackKeyHandler } from './backKey';

/** The result ends it. */
export function onBackKey(handler: BackKeyHandler): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
