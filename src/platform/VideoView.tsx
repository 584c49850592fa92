import { useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView as Player } from 'expo-video';

export interface VideoViewProps {
  /** Web address or file path of an mp4 video. */
  source: string;
  onLoadStart?: () => void;
  /** The first frame is on screen. */
  onReady?: () => void;
  onError?: () => void;
  /** The player's own controls were shown or hidden. */
  onControls?: (shown: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

export function VideoView({ source, onLoadStart, onReady, onError, style }: VideoViewProps) {
  const player = useVideoPlayer(source, (fresh) => fresh.play());
  useEventListener(player, 'statusChange', ({ status }) => {
    if (status === 'error') onError?.();
  });
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once a source
  useEffect(() => onLoadStart?.(), [source]);
  return <Player player={player} style={style} onFirstFrameRender={onReady} />;
}
