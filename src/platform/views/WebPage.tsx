import WebView from 'react-native-webview';
import { pageAddress } from './pageAddress';

export interface WebPageProps {
  /** Only https, in the local build http too; anything else shows an empty page. */
  uri: string;
  /** 0 to 1. */
  onProgress?: (progress: number) => void;
  /** The page can't be had. A browser doesn't tell, but shows a page of its own. */
  onError?: () => void;
}

/** A page of the web, whose links stay inside it. */
export const WebPage = ({ uri, onProgress, onError }: WebPageProps) => (
  <WebView
    source={{ uri: pageAddress(uri) }}
    originWhitelist={['*']}
    onShouldStartLoadWithRequest={({ url }) => url === pageAddress(url)}
    onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
    onError={() => onError?.()}
  />
);
