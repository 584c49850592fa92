import { copyFileSync, existsSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { phone } from './phone';

const downloads = join(phone.root, 'Download');

/** In the place of react-native-blob-util: the storage that Android's apps share. */
export const sharedStorage = {
  fs: {
    dirs: { LegacyDownloadDir: downloads },
    async unlink(path: string) {
      if (!existsSync(path)) throw new Error('ENOENT');
      rmSync(path);
    },
    cp: async (path: string, to: string) => copyFileSync(path, to),
  },
  android: { getSDCardApplicationDir: async () => join(phone.root, 'external') },
  MediaCollection: {
    /** Another file of that name stays, and the new one gets a number. */
    async copyToMediaStore({ name }: { name: string }, kind: string, path: string) {
      if (kind !== 'Download') throw new Error('invalid mediatype');
      const taken = existsSync(join(downloads, name));
      if (phone.apiLevel >= 29)
        return copyFileSync(path, join(downloads, taken ? name.replace(/(\.\w+)?$/, ' (1)$1') : name));
      // Older systems have no such store; what the library does there misses the file that it has made.
      if (!taken) writeFileSync(join(downloads, name), '');
      return copyFileSync(path, join(downloads, encodeURIComponent(name)));
    },
  },
};
