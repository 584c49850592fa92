/*
 * Walks through folders breadth first and collects the files whose names match, adding them to the
 * list while the walk goes on. The first walk covers the usual folders; `searchDeeply` empties the
 * list and raises `deepSearches`, which runs the effect again from the root. The effect's cleanup
 * ends the walk before it, so an outdated one no longer writes to the state.
 */
import { useEffect, useState } from 'react';
import { settings } from '@/config/build';
import { newestFirst, type FileEntry } from '@/domain/shell/fileEntry';
import { delay } from '@/domain/time/time';
import { system } from '@/platform/device/system';
import { documentSource } from '@/platform/files/documentSource';
import { files } from '@/platform/files/files';

/** From Android 11 on, other apps' folders are closed. */
const seesAllFolders = system.apiLevel <= 29;
const { root, downloads } = documentSource;
const chatFolders = [settings.weChatPackage, settings.qqPackage].map((id) => `${root}/Android/data/${id}`);
const usualFolders = [downloads, ...(seesAllFolders ? chatFolders : [])];
/** Lets the user see that the list starts anew. */
const pauseBeforeDeepSearch = 1500;

/** Searches folder by folder, the nearest first, for as long as it is shown. `reg` must stay the same. */
export function useDocumentScan(reg: RegExp) {
  const [deepSearches, setDeepSearches] = useState(0);
  const [found, setFound] = useState<FileEntry[]>([]);
  const [isScanning, setIsScanning] = useState(true);

  useEffect(() => {
    let isWanted = true;
    async function scan(queue: string[]) {
      if (deepSearches > 0) await delay(pauseBeforeDeepSearch);
      for (const folder of queue) {
        // A folder that can't be read counts as empty, so the walk goes on with the next.
        const entries = await files.entries(folder).catch(() => []);
        if (!isWanted) return;
        // The loop also visits what is pushed while it runs, so subfolders get their turn after
        // all folders already waiting.
        queue.push(...entries.filter(({ isFolder }) => isFolder).map(({ path }) => path));
        const matching = entries.filter(({ isFolder, name }) => !isFolder && reg.test(name));
        if (matching.length > 0) setFound((earlier) => newestFirst([...earlier, ...matching]));
      }
      setIsScanning(false);
    }
    // The usual folders are copied because `scan` appends to its queue; the shared list would
    // otherwise keep the subfolders of each walk.
    void scan(deepSearches > 0 ? [root] : [...usualFolders]);
    return () => void (isWanted = false);
  }, [reg, deepSearches]);

  function searchDeeply() {
    setFound([]);
    setIsScanning(true);
    setDeepSearches(deepSearches + 1);
  }
  return { found, isScanning, searchDeeply: seesAllFolders && !isScanning ? searchDeeply : undefined };
}
