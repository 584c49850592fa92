/*
 * Shows a picture on the web once useAddress has an address for its uri; until then the Image has
 * no source. The same onError serves the lookup and the loading.
 */
import { Image, type ImageStyle, type StyleProp } from 'react-native';
import { useAddress } from '@/platform/files/useAddress.web';
import type { CachedImageProps } from './CachedImage';

/** The browser keeps pictures by itself. */
export function CachedImage({ uri, resizeMode = 'cover', style, onLoad, onError }: CachedImageProps) {
  const address = useAddress(uri, onError);
  return (
    <Image
      source={address ? { uri: address } : undefined}
      resizeMode={resizeMode}
      style={style as StyleProp<ImageStyle>}
      onLoad={onLoad}
      onError={onError}
    />
  );
}
