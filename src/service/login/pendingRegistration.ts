import { quietChoices } from '@/api/account/registrationChoices';
import { storageRegisterParamsKey } from '@/config/storageKeys';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

/** Keeps the choices of a registration until the server has taken them, also over a restart. */
export const keepRegistration = (mobile: string, params: TeacherRegisterParams) =>
  storage.set(storageRegisterParamsKey + mobile, JSON.stringify(params));

/** Sends what the signed-in user chose while registering, if it still waits. */
export function sendRegistration() {
  const mobile = getLoginStatus().user?.mobile;
  const params = mobile && readRecord<TeacherRegisterParams>(storageRegisterParamsKey + mobile);
  if (params) quietChoices.start(params, { onSuccess: () => storage.delete(storageRegisterParamsKey + mobile) });
}
