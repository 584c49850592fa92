import { getPicTextKDByBase64Path } from '@/api/core/paths';
import { write } from '@/api/core/write';

/** Reads the text in a picture of handwriting. */
export const usePicTextKDByBase64Mutation = write<{ base64: string }, string | null>({
  path: getPicTextKDByBase64Path,
  isBackground: true,
  body: ({ base64 }) => ({ base64, picRepair: 1 }),
});
