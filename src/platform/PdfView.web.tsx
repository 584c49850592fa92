/*
 * Shows the document in the browser's own viewer inside a frame, which is mounted only once
 * `useAddress` has given an address for the source.
 */
import { View } from 'react-native';
import type { PdfViewProps } from './PdfView';
import { useAddress } from './useAddress.web';

export function PdfView({ source, onLoadComplete, style }: PdfViewProps) {
  const address = useAddress(source);
  return (
    <View style={[{ flex: 1 }, style]}>
      {address && (
        <iframe src={address} onLoad={onLoadComplete} style={{ border: 0, width: '100%', height: '100%' }} />
      )}
    </View>
  );
}
