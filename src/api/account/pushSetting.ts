import { queryOwnWsIsPushPath } from '@/api/core/paths';
import { getQueryKeys } from '@/api/core/queryKeys';
import { read } from '@/api/core/read';
import { queryClient } from '@/store/queryClient';

export interface PushSetting {
  /** 1: the user's live strokes stay off the websocket. */
  isPush?: number;
}

export const queryOwnWsIsPushKey = 'queryOwnWsIsPush';

const question = { path: queryOwnWsIsPushPath, params: {}, isBackground: true };

export const usePushSetting = read<PushSetting, [enabled: boolean]>((enabled) => ({ ...question, enabled }));

/** As it was read last, for code outside a screen. */
export const knownPushSetting = () => queryClient.getQueryData<PushSetting | null>(getQueryKeys(question));
