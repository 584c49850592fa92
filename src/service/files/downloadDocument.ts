import { fetchFileExtension, safeFileName } from '@/domain/text/text';
import { files } from '@/platform/files/files';

/** Fetches a document of the server into the cache folder, as a new file each time, and gives its path. */
export async function downloadDocument(name: string, address: string): Promise<string> {
  const kind = fetchFileExtension(safeFileName(address, true));
  const plainName = name.endsWith(`.${kind}`) ? name.slice(0, -kind.length - 1) : name;
  const path = `${files.folders.cache}/${safeFileName(`${plainName}_${Date.now()}.${kind}`)}`;
  await files.download(address, path);
  return path;
}
