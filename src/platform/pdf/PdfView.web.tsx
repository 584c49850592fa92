/*
 * Resolves the source to an address for the browser and renders an empty view until there is one,
 * then leaves the rest to PdfPages.
 */
import { View } from 'react-native';
import { useAddress } from '@/platform/files/useAddress.web';
import { PdfPages } from './PdfPages.web';
import type { PdfViewProps } from './PdfView';

export function PdfView({ source, ...events }: PdfViewProps) {
  const address = useAddress(source);
  return <View style={{ flex: 1 }}>{address && <PdfPages source={address} {...events} />}</View>;
}
