import type { RefObject } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

/** A PNG of what the view shows; gives its path. */
export const captureView = async (view: RefObject<View | null>): Promise<string> =>
  (await captureRef(view, { format: 'png', result: 'tmpfile' })).replace('file://', '');
