/*
 * Plays the video with the browser's own controls. `onError` serves both steps that can fail,
 * finding the address and playing it, while `onReady` waits for the first frame's data.
 */
import { View } from 'react-native';
import { useAddress } from './useAddress.web';
import type { VideoViewProps } from './VideoView';

export function VideoView({ source, onLoadStart, onReady, onError, style }: VideoViewProps) {
  const address = useAddress(source, onError);
  return (
    <View style={[{ flex: 1 }, style]}>
      <video
        src={address}
        controls
        autoPlay
        playsInline
        onLoadStart={onLoadStart}
        onLoadedData={onReady}
        onError={onError}
        style={{ width: '100%', height: '100%' }}
      />
    </View>
  );
}
