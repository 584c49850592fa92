/*
 * Measures and empties the app's cache folder; `hostModule` gets this implementation under a name,
 * and what it returns is exported.
 */
import { files } from '@/platform/files/files';
import { hostModule } from '@/platform/host';

export interface ClearCacheModule {
  /** A text to show, as "1.2MB". */
  getCacheSize(): Promise<string>;
  clearCache(): Promise<boolean>;
}

const { cache } = files.folders;

const ours: ClearCacheModule = {
  async getCacheSize() {
    const bytes = (await files.exists(cache)) ? await files.size(cache) : 0;
    // A million bytes to the MB: 1,250,000 bytes less 10,000 show as "1.2MB", a missing folder as
    // "0.0MB".
    return `${(bytes / 1e6).toFixed(1)}MB`;
  },
  async clearCache() {
    // A file that can't be deleted is passed over so that the others still go; the answer is true
    // even then.
    for (const name of await files.list(cache)) await files.delete(`${cache}/${name}`).catch(() => undefined);
    return true;
  },
};

export const clearCacheModule = hostModule('ClearCacheModule', ours);
