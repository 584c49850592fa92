import {
  STORAGE_LAST_LOGIN_ORGAN_KEY,
  STORAGE_LAST_LOGIN_STUDENT_KEY,
  STORAGE_WAITING_LOGIN_USERNAME_KEY,
} from '@/config/storageKeys';
import type { LoginUser } from '@/domain/account/user';
import { storage } from '@/platform/storage/storage';

const keys = { organ: STORAGE_LAST_LOGIN_ORGAN_KEY, student: STORAGE_LAST_LOGIN_STUDENT_KEY };
type Kind = keyof typeof keys;

const loginName = () => storage.getString(STORAGE_WAITING_LOGIN_USERNAME_KEY);

/** Choices of a login whose user isn't known yet. */
let unnamed: Partial<Record<Kind, string>> = {};

/** The school and the child chosen last, by login name: the next login under that name goes on with them. */
export const lastChoices = {
  /** A login was accepted. The operator's one-tap login has no name: its user settles it. */
  beginUnder(name: string | undefined) {
    unnamed = {};
    if (name) storage.set(STORAGE_WAITING_LOGIN_USERNAME_KEY, name);
    else storage.delete(STORAGE_WAITING_LOGIN_USERNAME_KEY);
  },
  get(kind: Kind): string | undefined {
    const name = loginName();
    return name && storage.getString(keys[kind] + name);
  },
  keep(kind: Kind, id: string) {
    const name = loginName();
    if (name) storage.set(keys[kind] + name, id);
    else unnamed[kind] = id;
  },
  /** Of an account that nobody can sign in to any more: by each name that it had. */
  forget({ id, mobile, username }: LoginUser) {
    for (const name of [id, mobile, username, loginName()])
      for (const key of Object.values(keys)) storage.delete(key + name);
    storage.delete(STORAGE_WAITING_LOGIN_USERNAME_KEY);
  },
  nameAfter({ mobile, id }: LoginUser) {
    if (loginName()) return;
    const { organ, student } = unnamed;
    lastChoices.beginUnder(mobile || id);
    if (organ) lastChoices.keep('organ', organ);
    if (student) lastChoices.keep('student', student);
  },
};
