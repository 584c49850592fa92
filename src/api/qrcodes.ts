import { queryAndAddQrcodeDomainPath, queryOwnSimpleQrcodeUrlPath } from './paths';
import { read } from './read';

const useClassCode = read<string, [organClassId?: string]>((organClassId) => ({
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

/** Address of the picture with which parents join a class. */
export const useClassSimpleQrcodeUrl = (organClassId?: string) => useClassCode(organClassId).data ?? undefined;

export interface RegistrationCode {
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

const useRegistrationCode = read<
  { simpleQrcodeUrl?: string; expirationTime?: number },
  [enabled: boolean, code: RegistrationCode]
>((enabled, code) => ({ path: queryAndAddQrcodeDomainPath, params: code, enabled: enabled && !!code.organId }));

/** The code with which teachers register for a school; the server makes it when there is none for these values. */
export const useTeacherSimpleQrcodeUrl = (enabled: boolean, code: RegistrationCode) =>
  useRegistrationCode(enabled, code).data ?? undefined;
