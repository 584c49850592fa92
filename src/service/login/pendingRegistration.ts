import { quietChoices } from '@/api/account/registrationChoices';
import { isRefusal } from '@/api/core/envelope';
import { storageRegisterParamsKey } from '@/config/storageKeys';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

/**
 * Keeps the choices of a registration until the server has taken or refused them, also over a restart. That is done
 * before the registration is sent: its reply may be lost.
 */
export const keepRegistration = (mobile: string, params: TeacherRegisterParams) =>
  storage.set(storageRegisterParamsKey + mobile, JSON.stringify(params));

/** Sends what the signed-in user chose while registering, if it still waits. */
export function sendRegistration() {
  const key = storageRegisterParamsKey + getLoginStatus().user?.mobile;
  const params = readRecord<TeacherRegisterParams>(key);
  if (!params) return;
  const sent = storage.getString(key);
  function drop() {
    if (storage.getString(key) === sent) storage.delete(key);
  }
  quietChoices.send(params).then(drop, (failure) => isRefusal(failure) && drop());
}
