import { DeviceEventEmitter } from 'react-native';
import { settings } from '@/config/build';
import { edition } from '@/config/edition';
import { fact, type Fact } from '@/platform/fact';
import type { NetworkState } from '@/platform/net/network';
import { storage } from '@/platform/storage/storage';
import type { AppStateName } from './appStateSource';
import type { Status } from './permissions';
import type { System } from './system';

/**
 * The phone that the browser plays, and the door through which a test holds it: `window.phone`. Only the local build
 * opens the door. What must differ from the start is set before the app's scripts run:
 *
 *   await page.addInitScript(() => (window.phonePresets = { system: { os: 'ios' }, storage: { first_start: '1' } }));
 *   await page.evaluate(() => phone.network.set({ reachable: false }));
 *   await page.evaluate((base64) => phone.pick([{ name: 'a.png', type: 'image/png', base64 }]), picture);
 *   await page.evaluate(() => phone.handedOver('openLink')); // [['tel:400-000-0000']]
 */
export interface Phone {
  /** The app's stored values, in clear. Presets count only on a device that has none yet. */
  storage: Pick<typeof storage, 'set' | 'delete' | 'keys'> & {
    get(key: string): string | number | boolean | undefined;
  };
  /** What the app reads when it asks; most of it does so at its start, so preset it. */
  system: System;
  network: Knob<NetworkState>;
  appState: Knob<{ name: AppStateName }>;
  /** By the system's names, and `allFiles` and `camera` (whether there is one); what isn't named is granted. */
  permissions: Knob<Record<string, Status>>;
  /** Answers the system dialog of a denied permission, the open one or else the next. */
  answerPermission(status: Status): void;
  /** The files that the next picker returns, for photo, album or document; none leaves the picker without a result. */
  pick(files: GivenFile[]): void;
  /** A code in front of the camera: the scanner on screen reads it, or else the next one. */
  scan(text: string): void;
  /** Makes the operator's one-tap login available, which then signs in with this token. */
  oneTapLogin(token: string): void;
  /** A tap on the operator's page: 777 registers by an invitation's number, 888 by a pen, 999 by a scanned invitation. */
  tapOperatorPage(entry: 777 | 888 | 999): void;
  /**
   * What the app asked of the phone so far, in order: every call to a module of the host (`shareLocalFile`, `showAlert`
   * and so on) and `openLink`, `printPdf`, `copyText`, `saveFile`, `systemToast` and the like. With a name, the values
   * given to the calls of that name.
   */
  handedOver(): HandedOver[];
  handedOver(operation: string): unknown[][];
  /** The file at a path that was handed over, as Base64. */
  readFile(path: string): Promise<string>;
  /** Puts a file on the phone; the storage that apps share is "/shared", with its "Download". */
  putFile(path: string, base64: string): Promise<void>;
  /** How many points of a writer's page the pen module keeps on this device. */
  countPoints(writerId: string, pageId: number, paperType: number): Promise<number>;
}

export interface GivenFile {
  name: string;
  type: string;
  base64: string;
}

interface HandedOver {
  operation: string;
  given: unknown[];
}

/** A fact that can change while the app runs; `set` changes the fields that it is given. */
interface Knob<T> extends Omit<Fact<T>, 'set'> {
  set(change: Partial<T>): void;
}

type Presets = {
  storage?: Record<string, string | number | boolean>;
  system?: Partial<System>;
  network?: Partial<NetworkState>;
  appState?: { name: AppStateName };
  permissions?: Record<string, Status>;
  oneTapLogin?: string;
  /** Documents are searched for in the shared storage, as on a real Android phone, and not picked. */
  scansDocuments?: boolean;
};

declare global {
  var phone: Phone;
  var phonePresets: Presets | undefined;
}

const open = !settings.secure;
const presets: Presets = (open && globalThis.phonePresets) || {};

function knob<T extends object>(initial: T, preset?: Partial<T>): Knob<T> {
  const { get, set, subscribe } = fact<T>({ ...initial, ...preset });
  return { get, set: (change) => set({ ...get(), ...change }), subscribe };
}

/** What a test has given and nobody has taken yet. */
export const given = {
  files: [] as GivenFile[][],
  codes: [] as string[],
  permissionAnswers: [] as Status[],
  oneTapToken: presets.oneTapLogin,
  scansDocuments: presets.scansDocuments ?? false,
};

/** The system's dialog for a permission, while it is open. */
let answerOpenDialog: ((status: Status) => void) | undefined;

export const askForPermission = () =>
  new Promise<Status>((answer) => {
    const before = given.permissionAnswers.shift();
    if (before) answer(before);
    else answerOpenDialog = answer;
  });

function answerPermission(status: Status) {
  if (answerOpenDialog) answerOpenDialog(status);
  else given.permissionAnswers.push(status);
  answerOpenDialog = undefined;
}

const mostRecords = 2000;
const records: HandedOver[] = [];

/** Notes what the app hands to the phone; a real school's build notes nothing. */
export function record(operation: string, ...values: unknown[]) {
  if (!open) return;
  records.push({ operation, given: values.filter((value) => typeof value !== 'function') });
  if (records.length > mostRecords) records.shift();
}

function handedOver(): HandedOver[];
function handedOver(operation: string): unknown[][];
function handedOver(operation?: string) {
  if (!operation) return [...records];
  return records.filter((entry) => entry.operation === operation).map((entry) => entry.given);
}

/** A browser plays an Android phone unless a test makes it another one. */
const system: System = {
  os: 'android',
  apiLevel: 33,
  brand: 'browser',
  appName: edition.appName,
  isPad: false,
  isTV: false,
  ...presets.system,
};

export const phone: Phone = {
  storage: {
    get: (key) => storage.getString(key) ?? storage.getNumber(key) ?? storage.getBoolean(key),
    set: storage.set,
    delete: storage.delete,
    keys: storage.keys,
  },
  system,
  network: knob<NetworkState>(
    { reachable: globalThis.navigator?.onLine ?? true, type: 'wifi', generation: null },
    presets.network,
  ),
  appState: knob<{ name: AppStateName }>({ name: 'active' }, presets.appState),
  permissions: knob<Record<string, Status>>({}, presets.permissions),
  answerPermission,
  pick: (files) => void given.files.push(files),
  scan: (text) => void given.codes.push(text),
  oneTapLogin: (token) => void (given.oneTapToken = token),
  tapOperatorPage: (type) => DeviceEventEmitter.emit('MobileAuthReminder', { success: true, type, res: '{}' }),
  handedOver,
  readFile: async (path) => (await import('@/platform/files/files')).files.readBase64(path),
  putFile: async (path, base64) =>
    (await import('@/platform/files/files')).files.write(
      path,
      Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0)),
    ),
  countPoints: async (owner, pi, pt) =>
    (await import('@/platform/pen/store/pointStore')).countOnPage({ owner, pi, pt }),
};

/** A device that has stored nothing yet starts with the presets; called once the store is open. */
export function presetStorage() {
  if (storage.keys().length > 0) return;
  for (const [key, value] of Object.entries(presets.storage ?? {})) storage.set(key, value);
}

if (open) globalThis.phone = phone;
