import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { storage } from './storage';

/** Runs `end` when the login ends, for what the browser itself shows or holds of a user's; the result calls that off. */
export const onSignedOut = (end: () => void) =>
  storage.subscribe(STORAGE_USER_LOGIN_TOKEN_KEY, () => {
    if (!storage.contains(STORAGE_USER_LOGIN_TOKEN_KEY)) end();
  });
