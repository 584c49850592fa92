/*
 * Draws a picture at a given width and works out the height from its natural proportions.
 */
import { Image } from 'react-native';
import { useImageSize } from '@/ui/pictures/useImageSize';

/** A student's answer over the full width. */
export function AnswerPicture({ uri, width }: { uri: string; width: number }) {
  const natural = useImageSize(uri).data;
  // The height is 0 until the size is known: 400 by 300 gives 0.75, so 150 at a width of 200.
  const tallness = natural?.width ? natural.height / natural.width : 0;
  return <Image source={{ uri }} style={{ width, height: width * tallness }} resizeMode="contain" />;
}
