import { useQuery } from '@tanstack/react-query';
import { imageSize } from '@/platform/media/imageSize';

/** The read of a picture's natural size, for what is laid out by it. */
export const useImageSize = (uri = '') =>
  useQuery({
    queryKey: ['imageSize', uri],
    queryFn: () => imageSize(uri),
    enabled: uri !== '',
    meta: { neverSaved: true },
  });
