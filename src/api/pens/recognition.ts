import { untilReplied } from '@/api/core/askAgain';
import { postAPI } from '@/api/core/client';
import { getPicTextKDByBase64Path } from '@/api/core/paths';
import { write } from '@/api/core/write';

/** Whoever waits for a text writes it anew after that. */
export const longestRecognition = 60_000;
const longestReply = 20_000;

/** Reads the text in a picture of handwriting. */
export const usePicTextKDByBase64Mutation = write<{ base64: string }, string | null>({
  path: getPicTextKDByBase64Path,
  isBackground: true,
  post: ({ base64 }) =>
    untilReplied(() => postAPI(getPicTextKDByBase64Path, { base64, picRepair: 1 }, longestReply), longestRecognition),
});
