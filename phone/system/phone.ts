import { existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';

export interface PickedFile {
  uri: string;
  /** Pictures are named by the first, documents by the second. */
  fileName: string;
  name: string;
  mimeType: string;
  fileSize: number;
  size: number;
  width: number;
  height: number;
}

const root = mkdtempSync(join(process.env.PHONES!, 'phone-'));
// iPhones make the folder for captured views but once.
for (const folder of ['documents', 'cache', 'tmp/ReactNative', 'Download', 'external/cache'])
  mkdirSync(join(root, folder), { recursive: true });

/** What outlives a start of the app, and what a journey does to the phone and reads of it. */
export const phone = {
  isIos: process.env.EXPO_OS === 'ios',
  /** Its folders are "documents" and "cache", and "Download" for all apps. */
  root,
  /** Without a network only the school's desk, which stands for Bluetooth, is within reach. */
  isOnline: true,
  /** The makers' own test of the network is barred, as it is in some countries. */
  isTestBarred: false,
  /** The system's secure store can't be read. */
  isLocked: false,
  /** Android 14. */
  apiLevel: 34,
  /** No other app opens documents. */
  isBare: false,
  /**
   * Files for the pickers, one list for each time that one opens; without any the user cancels. An empty list is a
   * picture that lies in the maker's cloud, out of reach.
   */
  picks: [] as PickedFile[][],
  /** Too small to keep the app behind its camera. Only Android tells the next start what was picked. */
  isSmall: false,
  /** All that the app handed to the system, in order: `['share', 'file:///…']`. */
  calls: [] as [name: string, ...given: unknown[]][],
  handedOver: (name: string) => phone.calls.filter(([each]) => each === name).map(([, ...given]) => given),
  note: (name: string, ...given: unknown[]) => void phone.calls.push([name, ...given]),

  /** A file in the album or among the documents, to be picked next together with the others. */
  pick(...files: { name: string; type: string; bytes: Uint8Array }[]) {
    phone.picks.push(
      files.map(({ name, type, bytes }) => {
        const path = join(root, 'cache', name);
        writeFileSync(path, bytes);
        const { length } = bytes;
        return {
          uri: pathToFileURL(path).href,
          fileName: name,
          name,
          mimeType: type,
          fileSize: length,
          size: length,
          width: 320,
          height: 240,
        };
      }),
    );
  },
  /** Their names. The logs are left out: after a logout they begin anew at once. */
  filesIn: (...folders: string[]) =>
    folders
      .flatMap((folder) =>
        readdirSync(join(root, folder), { recursive: true }).map((path) => join(root, folder, `${path}`)),
      )
      .filter((path) => statSync(path).isFile() && !path.includes('/strokes_caches/'))
      .map((path) => basename(path)),
  hasFile: (address: string) => existsSync(fileURLToPath(address)),
  readFile: (address: string) => readFileSync(fileURLToPath(address)),
};
