import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';
import { addressOf } from '@/platform/files/files';

export interface CachedImageProps {
  /** A web address, a data address or the path of a file. */
  uri: string;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  style?: StyleProp<ImageStyle>;
  onLoad?: () => void;
  onError?: () => void;
}

const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'none' } as const;

/** A picture that is fetched once and kept on the disk. */
export const CachedImage = ({ uri, resizeMode = 'cover', style, onLoad, onError }: CachedImageProps) => (
  <Image
    source={{ uri: addressOf(uri) }}
    contentFit={fits[resizeMode]}
    cachePolicy="disk"
    style={style}
    onLoad={onLoad}
    onError={onError}
  />
);
