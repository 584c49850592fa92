import { clearCacheModule } from '@/platform/storage/clearCache';
import { files } from './files';

/** Where iPhones keep the documents that other apps open; on Android they lie in `external`. */
export const fetchedDocuments = `${files.folders.documents}/_download`;

/**
 * Deletes all that the app has fetched, drawn, recorded or been handed. What a user has saved to the downloads or the
 * album is theirs, and stays.
 */
export async function forgetFiles(): Promise<void> {
  const { external } = files.folders;
  const names = await files.list(external).catch(() => []);
  const paths = [fetchedDocuments, ...names.map((name) => `${external}/${name}`)];
  await Promise.allSettled([clearCacheModule.clearCache(), ...paths.map((path) => files.delete(path))]);
}
