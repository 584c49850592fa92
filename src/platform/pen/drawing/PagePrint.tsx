import { Image, StyleSheet } from 'react-native';
import { isDrawing } from '@/domain/text/drawing';
import { CachedImage } from '@/platform/media/CachedImage';

interface PagePrintProps {
  uri: string;
  onLoad?: () => void;
  onError?: () => void;
}

/**
 * What is printed on a page, as large as its surroundings: writing keeps to its lines only if nothing is cut off. It is
 * there at once, or a picture taken of the page would be a pale one.
 */
export const PagePrint = ({ uri, onLoad, onError }: PagePrintProps) =>
  // Android takes no picture of a photo that `CachedImage` shows, and the system's own image shows no drawing.
  isDrawing(uri) ? (
    <CachedImage uri={uri} resizeMode="stretch" style={StyleSheet.absoluteFill} onLoad={onLoad} onError={onError} />
  ) : (
    <Image
      source={{ uri }}
      resizeMode="stretch"
      fadeDuration={0}
      style={StyleSheet.absoluteFill}
      onLoad={onLoad}
      onError={onError}
    />
  );
