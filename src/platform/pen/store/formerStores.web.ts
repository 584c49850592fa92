import { deleteDB, openDB } from 'idb';
import { build } from '@/config/build';
import { store } from './inbox';
import { unsentPart, type StrokeRecord } from './strokeRecord';

/** Under these names earlier versions kept their points. */
const formerNames = ['points'].map((name) => name + build.dataSpace);

/** Reads the store beside its windows; under a higher `version` once the last of them has closed. */
async function takeOver(name: string, version?: number) {
  const disk = await openDB(name, version);
  try {
    // Another window of this version may have deleted it just now.
    if (!disk.objectStoreNames.contains('strokes')) return;
    const waiting: StrokeRecord[] = await disk.getAllFromIndex('strokes', 'waiting');
    await store(waiting.map(unsentPart));
  } finally {
    disk.close();
  }
}

/**
 * Windows of an earlier version may stay open for days, and go on with their own store. What it has yet to upload, this
 * version uploads too. The rest is writing that the school has, and goes with the last of those windows.
 */
export async function takeOverFormerStores(): Promise<void> {
  const former = (await indexedDB.databases()).filter(({ name }) => formerNames.includes(name!));
  await Promise.all(
    former.map(async ({ name, version }) => {
      await takeOver(name!);
      await takeOver(name!, version! + 1);
      await deleteDB(name!);
    }),
  );
}
