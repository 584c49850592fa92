import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import { imageSize } from '@/platform/media/imageSize';

/** A student's answer over the full width. */
export function AnswerPicture({ uri, width }: { uri: string; width: number }) {
  const [tallness, setTallness] = useState(0);
  useEffect(() => {
    let isShown = true;
    imageSize(uri).then(
      (size) => isShown && size.width > 0 && setTallness(size.height / size.width),
      () => undefined,
    );
    return () => void (isShown = false);
  }, [uri]);
  return <Image source={{ uri }} style={{ width, height: width * tallness }} resizeMode="contain" />;
}
