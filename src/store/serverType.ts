import { httpScheme, packageRecord, settings, socketScheme } from '@/config/build';
import { rel_random_apis } from '@/config/constants';
import { RANDOM_API_KEY } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

export enum ApiType {
  /** The host that start-up chose. */
  Rel = 0,
  /** The development host. */
  Dev = 1,
}

export const isDev = !packageRecord.release;
export const logEnable = isDev || packageRecord.log;

// Read once: a host that answers later serves from the next launch on.
const chosenHost = storage.getString(RANDOM_API_KEY) ?? rel_random_apis[0] ?? settings.fixedHost;
const hosts = [chosenHost, `//${settings.developmentHost}`];

export const root_apis = hosts.map((host) => `${httpScheme}${host}/oew/api`);
export const root_ws_apis = hosts.map((host) => `${socketScheme}${host}/websocket/wsMessage`);

export let tempApiType = isDev ? ApiType.Dev : ApiType.Rel;
export function setApiType(type: ApiType) {
  tempApiType = type;
}

export const restRoot = () => root_apis[tempApiType]!;
export const socketRoot = () => root_ws_apis[tempApiType]!;
