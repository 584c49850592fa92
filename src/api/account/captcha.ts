import { postAPI, shortTimeout } from '@/api/core/client';
import { checkPtvV2Path, queryOnePtvPath as getOnePtvPath, isSmsCaptchaPath, loginType } from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { CaptchaPicture, PtvDomain } from '@/domain/account/captcha';
import { queryClient } from '@/store/queryClient';

/** First key item of the captcha read: invalidating it brings a new picture. */
export const queryOnePtvPath = 'queryOnePtvPath';

/** Whether this number must pass a captcha before it gets an SMS code. */
export const querySmsCaptcha = (mobile: string) =>
  postAPI<boolean>(isSmsCaptchaPath, { mobile, loginType }, shortTimeout);

export const useOnePtvPath = read<CaptchaPicture>({
  path: getOnePtvPath,
  params: {},
  key: [queryOnePtvPath],
  verifyLogin: false,
  staleTime: 0,
});

async function checkPtv(answer: PtvDomain) {
  try {
    return await postAPI<boolean>(checkPtvV2Path, answer);
  } catch (refusal) {
    // Awaited, so that the toast of the read doesn't take the place of the refusal's.
    await queryClient.invalidateQueries({ queryKey: [queryOnePtvPath] });
    throw refusal;
  }
}

export const checkPtvV2Mutation = write<PtvDomain, boolean>({
  path: checkPtvV2Path,
  loading: '正在校验',
  post: checkPtv,
});
