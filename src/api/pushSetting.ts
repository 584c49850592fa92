import { queryOwnWsIsPushPath } from './paths';
import { read } from './read';

export interface PushSetting {
  /** 1: the user's live strokes stay off the websocket. */
  isPush?: number;
}

export const queryOwnWsIsPushKey = 'queryOwnWsIsPush';

export const usePushSetting = read<PushSetting, [enabled: boolean]>((enabled) => ({
  path: queryOwnWsIsPushPath,
  params: {},
  isBackground: true,
  enabled,
}));
