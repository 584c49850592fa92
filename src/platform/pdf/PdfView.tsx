import Pdf from 'react-native-pdf';
import { addressOf } from '@/platform/files/files';

export interface PdfViewProps {
  /** A web address or the path of a file. */
  source: string;
  /** Never called for a document that can't be read. */
  onLoadComplete?: () => void;
}

/** All pages below each other; nothing is kept for the next time. */
export const PdfView = ({ source, onLoadComplete }: PdfViewProps) => (
  <Pdf
    source={{ uri: addressOf(source), cache: false }}
    onLoadComplete={() => onLoadComplete?.()}
    style={{ flex: 1, backgroundColor: 'transparent' }}
  />
);
