import { endingOf, safeFileName } from '@/domain/text/text';
import { files } from '@/platform/files/files';

/** Fetches a document of the server into the cache folder, as a new file each time, and gives its path. */
export async function downloadDocument(name: string, address: string): Promise<string> {
  const ending = endingOf(address).toLowerCase();
  const plainName = name.endsWith(ending) ? name.slice(0, name.length - ending.length) : name;
  const path = `${files.folders.cache}/${safeFileName(`${plainName}_${Date.now()}${ending}`)}`;
  await files.download(address, path);
  return path;
}
