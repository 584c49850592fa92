import { quietChoices } from '@/api/account/registrationChoices';
import { isRefusal } from '@/api/core/envelope';
import { storageRegisterParamsKey } from '@/config/storageKeys';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

/** An earlier try to join the school got no answer: it may have succeeded. */
export const isRegistrationOpen = (mobile: string, { organId }: TeacherRegisterParams) =>
  readRecord<TeacherRegisterParams>(storageRegisterParamsKey + mobile)?.organId === organId;

/**
 * Sends a registration and keeps its choices until the server has taken or refused them, also over a restart. That is
 * done before it is sent: its reply may be lost.
 */
export async function register(mobile: string, params: TeacherRegisterParams, send: () => Promise<unknown>) {
  const key = storageRegisterParamsKey + mobile;
  const earlier = storage.getString(key);
  const isOpen = isRegistrationOpen(mobile, params);
  storage.set(key, JSON.stringify(params));
  try {
    await send();
  } catch (failure) {
    if (isRefusal(failure) && !isOpen) {
      if (earlier) storage.set(key, earlier);
      else storage.delete(key);
    }
    throw failure;
  }
}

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
