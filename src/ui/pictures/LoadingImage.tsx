/*
 * Shows a square picture that keeps turning, by default the loading image at one turn in 2.5
 * seconds.
 */
import { Image, type ColorValue, type ImageSourcePropType } from 'react-native';
import { Spinning } from '@/platform/views/Spinning';
import { loading_image } from '@/ui/images';

interface LoadingImageProps {
  size?: number;
  source?: ImageSourcePropType;
  tintColor?: ColorValue;
  /** Milliseconds of one turn. */
  turnTime?: number;
}

/**
 * Without a `tintColor` the picture keeps its own colours.
 */
export const LoadingImage = ({ size = 14, source = loading_image, tintColor, turnTime = 2500 }: LoadingImageProps) => (
  <Spinning turnTime={turnTime}>
    <Image source={source} style={{ width: size, height: size }} tintColor={tintColor} />
  </Spinning>
);
