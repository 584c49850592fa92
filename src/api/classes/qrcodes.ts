import { queryAndAddQrcodeDomainPath, queryOwnSimpleQrcodeUrlPath } from '@/api/core/paths';
import { read } from '@/api/core/read';

/** Address of the picture with which parents join a class. */
export const useClassSimpleQrcodeUrl = read<string, [organClassId?: string]>((organClassId) => ({
  path: queryOwnSimpleQrcodeUrlPath,
  params: {
    appId: 'xqWechatApplet',
    jumpAddress: 'xqWechatApplet/',
    type: '38',
    otherParameters: `organClassId=${organClassId}`,
  },
  isBackground: true,
  enabled: !!organClassId,
}));

interface RegistrationCode {
  appId: string;
  jumpAddress: string;
  type: string;
  otherParameters: string;
  isUseOrganLabel2: number;
  organId?: string;
  userId: string;
  userType: number;
  expirationTime: number;
}

/** The code with which teachers register for a school; the server makes it when there is none for these values. */
export const useTeacherSimpleQrcodeUrl = read<
  { simpleQrcodeUrl?: string; expirationTime?: number },
  [enabled: boolean, code: RegistrationCode]
>((enabled, code) => ({
  path: queryAndAddQrcodeDomainPath,
  params: code,
  neverSaved: true,
  enabled: enabled && !!code.organId,
}));
