/** What the app last said by `setAccount` and `setOtherData`; kept in memory only. */
export interface AppSettings {
  /** Where writing is uploaded to, and with which token. */
  url: string;
  token: string;
  /** Who writes with a pen that belongs to nobody else. */
  loginUserId: string;
  /** By page key: the student whose page it is, also where that depends on the class. */
  studentPages: Readonly<Record<string, string>>;
  classPages: Readonly<Record<string, Record<string, string>>>;
  ownPages: ReadonlySet<string>;
  discernPages: ReadonlySet<string>;
  ignorePages: ReadonlySet<string>;
  tkPages: Readonly<Record<string, number>>;
  fcPages: Readonly<Record<string, number>>;
  /** Writers by their pen's MAC address. */
  macData: Readonly<Record<string, string>>;
  /** Milliseconds without writing after which the marked student is forgotten. */
  stuTimeOut: number;
}

let account = '';
let settings: AppSettings | undefined;

export const setAccount = (next: string) => void (account = next);
export const setSettings = (next: AppSettings) => void (settings = next.token && next.loginUserId ? next : undefined);

/** Absent while nobody is signed in: the pens keep what they write until then. */
export const signedIn = () => (account && settings ? { account, settings } : undefined);
export type SignedIn = NonNullable<ReturnType<typeof signedIn>>;
