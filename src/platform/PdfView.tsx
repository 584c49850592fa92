import type { StyleProp, ViewStyle } from 'react-native';
import WebView from 'react-native-webview';

export interface PdfViewProps {
  /** A web address or the path of a file. */
  source: string;
  onLoadComplete?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const PdfView = ({ source, onLoadComplete, style }: PdfViewProps) => (
  <WebView source={{ uri: source }} onLoadEnd={onLoadComplete} style={style} />
);
