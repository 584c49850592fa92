import Pdf from 'react-native-pdf';
import { addressOf } from '@/platform/files/files';

export interface PdfViewProps {
  /** A web address or the path of a file. */
  source: string;
  onLoadComplete?: () => void;
  /** The document can't be had, or can't be read. */
  onError?: () => void;
}

/** All pages below each other; nothing is kept for the next time. */
export const PdfView = ({ source, onLoadComplete, onError }: PdfViewProps) => (
  <Pdf
    // To a viewer that goes on with another document, the download that it breaks off is a failure of the new one.
    key={source}
    source={{ uri: addressOf(source), cache: false }}
    // Otherwise it would take any server for ours, and on Android fetch nothing at all.
    trustAllCerts={false}
    onLoadComplete={() => onLoadComplete?.()}
    onError={() => onError?.()}
    style={{ flex: 1, backgroundColor: 'transparent' }}
  />
);
