/*
 * Measures and empties the cache folder through `files`.
 */
import { files } from './files';
import { hostModule } from './host';

export interface ClearCacheModule {
  /** A text to show, as "1.2 MB". */
  getCacheSize(): Promise<string>;
  clearCache(): Promise<boolean>;
}

export const clearCacheModule = hostModule<ClearCacheModule>('ClearCacheModule', {
  // Megabytes are decimal: 1,234,567 bytes give "1.2 MB".
  getCacheSize: async () => `${((await files.size(files.folders.cache)) / 1e6).toFixed(1)} MB`,
  async clearCache() {
    // Entries go one after another and the folder itself stays; a failed deletion rejects and
    // leaves the rest.
    for (const name of await files.list(files.folders.cache)) await files.delete(`${files.folders.cache}/${name}`);
    return true;
  },
});
