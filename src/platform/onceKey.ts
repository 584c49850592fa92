import { storage } from './storage/storage';

const mark = 'once_';

/** A name to store under what is done once in a run of the app; what earlier runs stored so is forgotten. */
export function newOnceKey(): string {
  for (const key of storage.keys()) if (key.startsWith(mark)) storage.delete(key);
  return `${mark}${Date.now()}_${Math.random().toString(36).slice(2)}`;
}
