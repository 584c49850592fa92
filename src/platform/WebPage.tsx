import type { StyleProp, ViewStyle } from 'react-native';
import WebView from 'react-native-webview';
import { httpScheme } from '@/config/build';

export interface WebPageProps {
  /** A page of the web; other addresses than the build's scheme show nothing. */
  uri?: string;
  /** In place of `uri`: a text with formulas and pictures, shown without scripts of its own. */
  html?: string;
  /** 0 to 1. */
  onProgress?: (progress: number) => void;
  /** What the page posts to the app, as text. */
  onMessage?: (text: string) => void;
  style?: StyleProp<ViewStyle>;
}

export const WebPage = ({ uri, html, onProgress, onMessage, style }: WebPageProps) => (
  <WebView
    source={html === undefined ? { uri: uri?.startsWith(httpScheme) ? uri : 'about:blank' } : { html }}
    originWhitelist={['https://*', 'http://*']}
    javaScriptEnabled={html === undefined}
    onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
    onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
    style={style}
  />
);
