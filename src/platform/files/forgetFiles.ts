import { clearCacheModule } from '@/platform/storage/clearCache';
import { files } from './files';
import { libraryFolders } from './sharedStorage';

/** Where iPhones keep the documents that other apps open; on Android they lie in `external`. */
export const fetchedDocuments = `${files.folders.documents}/_download`;

/** The folder stays: a library makes its own only once in a run. */
async function deleteFilesIn(folder: string) {
  const found = (await files.entries(folder)).filter(({ isFolder }) => !isFolder);
  await Promise.allSettled(found.map(({ path }) => files.delete(path)));
}

/**
 * Deletes all that the app has fetched, drawn, recorded or been handed. What a user has saved to the downloads or the
 * album is theirs, and stays.
 */
export async function forgetFiles(): Promise<void> {
  const { external } = files.folders;
  const names = await files.list(external).catch(() => []);
  const others = await libraryFolders().catch(() => []);
  const paths = [fetchedDocuments, ...names.map((name) => `${external}/${name}`)];
  await Promise.allSettled([
    clearCacheModule.clearCache(),
    ...paths.map((path) => files.delete(path)),
    ...others.map(deleteFilesIn),
  ]);
}
