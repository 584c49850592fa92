import { storageRegisterParamsKey } from '@/config/storageKeys';
import type { LoginUser } from '@/domain/account/user';
import { SmartPenManager } from '@/platform/pen/smartPenManager';
import { storage } from '@/platform/storage/storage';
import { lastChoices } from '@/store/lastChoices';

/** After the logout of a closed account: what a logout leaves on the device for the next login of the same user. */
export function forgetAccount(user: LoginUser) {
  lastChoices.forget(user);
  storage.delete(storageRegisterParamsKey + user.mobile);
  // Whatever else is kept for one user has his id in its key.
  for (const key of storage.keys()) if (key.includes(user.id)) storage.delete(key);
  SmartPenManager.forgetAccount?.(user.id);
}
