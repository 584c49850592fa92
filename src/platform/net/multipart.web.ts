/*
 * Builds a browser form from named parts in their given order; a file is read whole into a Blob
 * before the next part is appended.
 */
import { files } from '@/platform/files/files';
import type { FilePart } from './multipart';

export async function multipart(
  parts: readonly (readonly [name: string, value: string | FilePart])[],
): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of parts) {
    if (typeof value === 'string') form.append(name, value);
    else
      form.append(name, new Blob([(await files.readBytes(value.uri)) as BlobPart], { type: value.type }), value.name);
  }
  return form;
}
