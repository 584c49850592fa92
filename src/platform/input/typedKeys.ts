import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Tells of the keys that are typed on a real keyboard while `view` is on top. Phones have none. */
export function useTypedKeys(_view: RefObject<View | null>, _onKey: (key: string) => void) {}
