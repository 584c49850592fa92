/*
 * Shows a page in a sandboxed frame and passes on what it posts. Progress has just two steps: 0.3
 * when `uri` changes and 1 when the frame has loaded.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { pageAddress } from './pageAddress';
import type { WebPageProps } from './WebPage';

/** Without an origin of its own, so that no page reaches the app's data. */
const rights = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/** A frame doesn't tell how far it has come. */
const started = 0.3;

export function WebPage({ uri, onProgress, onMessage, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  // Effect events read the newest callbacks, so the message listener stays attached across renders
  // and a new `onProgress` doesn't report a start again.
  const tellStart = useEffectEvent(() => onProgress?.(started));
  const tell = useEffectEvent((message: string) => onMessage?.(message));
  useEffect(() => void tellStart(), [uri]);
  useEffect(() => {
    const take = ({ source, data }: MessageEvent<unknown>) => {
      // The window also receives messages from other senders; only this frame's own are passed on.
      // An object would arrive as "[object Object]".
      if (source === frame.current?.contentWindow) tell(String(data));
    };
    window.addEventListener('message', take);
    return () => window.removeEventListener('message', take);
  }, []);
  return (
    <View style={[{ flex: 1 }, style]}>
      <iframe
        ref={frame}
        src={pageAddress(uri)}
        sandbox={rights}
        referrerPolicy="no-referrer"
        onLoad={() => onProgress?.(1)}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}
