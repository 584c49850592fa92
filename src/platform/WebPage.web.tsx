import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { httpScheme } from '@/config/build';
import type { WebPageProps } from './WebPage';

export function WebPage({ uri, html, onProgress, onMessage, style }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useRef(onMessage);
  useEffect(() => {
    hear.current = onMessage;
  });
  useEffect(() => {
    const take = ({ source, data }: MessageEvent) => {
      if (source === frame.current?.contentWindow) hear.current?.(typeof data === 'string' ? data : JSON.stringify(data));
    };
    window.addEventListener('message', take);
    return () => window.removeEventListener('message', take);
  }, []);
  const page = html === undefined ? { src: uri?.startsWith(httpScheme) ? uri : 'about:blank' } : { srcDoc: html };
  return (
    <View style={[{ flex: 1 }, style]}>
      <iframe
        ref={frame}
        {...page}
        sandbox={html === undefined ? 'allow-scripts allow-forms allow-popups' : ''}
        onLoad={() => onProgress?.(1)}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}
