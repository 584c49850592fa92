import type { StyleProp, ViewStyle } from 'react-native';
import WebView from 'react-native-webview';

export interface PdfViewProps {
  /** A web address or the path of a file. */
  source: string;
  /** Never called for a document that can't be read. */
  onLoadComplete?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const PdfView = ({ source, onLoadComplete, style }: PdfViewProps) => (
  <WebView source={{ uri: source }} cacheEnabled={false} onLoadEnd={onLoadComplete} style={style} />
);
