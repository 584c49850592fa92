import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** A picture of what the view shows; gives its path. */
export const captureView = async (view: RefObject<View | null>, format: 'png' | 'jpg' = 'png'): Promise<string> =>
  (await captureRef(view, { format, result: 'tmpfile' })).replace('file://', '');
