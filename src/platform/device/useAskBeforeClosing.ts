import { useEffect } from 'react';
import { askBeforeClosing } from './appControl';

/** For unsaved work: a browser's tab is closed or loaded anew by a slip. */
export function useAskBeforeClosing(isUnsaved: boolean) {
  useEffect(() => (isUnsaved ? askBeforeClosing() : undefined), [isUnsaved]);
}
