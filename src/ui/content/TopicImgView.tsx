import { Image, View } from 'react-native';
import type { Size } from '@/domain/size';

/** Natural sizes by the address in the `src` of an `img` tag. */
export type PictureSizes = Record<string, Size>;

interface TopicImgViewProps {
  uri?: string;
  totalImgInfo?: PictureSizes;
  /** Percent; none: the natural size. */
  zoomScale?: number | null;
  /** Keep the picture within `maxWidth`. */
  showFullImage?: boolean;
  maxWidth: number;
}

/** The size at which a question's picture is drawn; nothing before its natural size is known. */
export function topicPictureSize({ uri, totalImgInfo, zoomScale, showFullImage, maxWidth }: TopicImgViewProps) {
  const natural = totalImgInfo?.[uri ?? ''];
  if (!natural?.width) return { width: 0, height: 0 };
  const zoomed = natural.width * (zoomScale ? zoomScale / 100 : 1);
  const width = showFullImage ? Math.min(zoomed, maxWidth) : zoomed;
  return { width, height: (natural.height / natural.width) * width };
}

/** One picture of a question. */
export function TopicImgView(props: TopicImgViewProps) {
  const size = topicPictureSize(props);
  return (
    <View style={size}>{!!props.uri && <Image source={{ uri: props.uri }} style={size} resizeMode="contain" />}</View>
  );
}
