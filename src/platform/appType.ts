import { packageRecord } from '@/config/build';
import { APP_TYPE_KEY } from '@/config/storageKeys';
import { UserType } from '@/domain/account/user';
import { storage } from './storage/storage';

let settled: string | undefined;

/** The current client, "xq" (students and parents) or "xqteacher"; settled at the first call, after the chooser. */
export function appType(): string {
  const { release, dynamicClient } = packageRecord;
  settled ??= (release && !dynamicClient ? undefined : storage.getString(APP_TYPE_KEY)) || packageRecord.appType;
  return settled;
}

/** Picks the entry of the current client, else the student client's. */
export function AppType<T>(map: { xq: T; xqteacher?: T }): T;
export function AppType<T>(map: { xq?: T; xqteacher?: T }): T | undefined;
export function AppType<T>(map: Record<string, T | undefined>): T | undefined {
  return appType() in map ? map[appType()] : map.xq;
}

export const isTeacher = () => appType() === 'xqteacher';

/** Whose the client's own writing is: a family's is the child's. */
export const ownUserType = () => AppType({ xq: UserType.student, xqteacher: UserType.teacher });
