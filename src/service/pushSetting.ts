import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { queryOwnWsIsPushKey, usePushSetting, type PushSetting } from '@/api/account/pushSetting';
import { onAppActive } from '@/platform/device/appState';
import { invalidate } from '@/store/queryClient';

/** Whether the user's strokes are forwarded live; read again when the app comes back to a screen that asks. */
export function useQueryOwnWsIsPush(enabled = true): PushSetting | undefined {
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? onAppActive(() => invalidate(queryOwnWsIsPushKey)) : undefined), [isFocused]);
  return usePushSetting(enabled).data ?? undefined;
}
