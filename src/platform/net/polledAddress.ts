import { httpScheme, settings } from '@/config/build';
import { RANDOM_API_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/** Asked again and again to see whether the network leads anywhere, and so left out of the request log. */
export const polledAddress = () =>
  settings.reachabilityHost
    ? `https://${settings.reachabilityHost}`
    : `${httpScheme}${storage.getString(RANDOM_API_KEY) ?? settings.fixedHost}/oew/api`;
