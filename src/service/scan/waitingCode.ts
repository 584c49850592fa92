import { storageQrcodeIdKey } from '@/config/storageKeys';
import { storage } from '@/platform/storage/storage';

/** A class whose code was scanned while signed out: it is joined after the login. */
export const storageClassIdKey = 'storage_scan_class_id_key';

// What an earlier run of the app scanned waits for nothing any more.
storage.delete(storageClassIdKey);
storage.delete(storageQrcodeIdKey);

export const hasWaitingClass = () => !!storage.getString(storageClassIdKey);

export function takeWaitingClass(): string | undefined {
  const classId = storage.getString(storageClassIdKey);
  storage.delete(storageClassIdKey);
  return classId;
}
