import { files } from '@/platform/files/files';

/** A local file as a part of a form; streamed from where it lies. */
export interface FilePart {
  uri: string;
  name: string;
  type: string;
}

/** Named parts in order; a file part keeps its own name and type. */
export async function multipart(
  parts: readonly (readonly [name: string, value: string | FilePart])[],
): Promise<FormData> {
  const form = new FormData();
  for (const [name, value] of parts) {
    // The phone's network layer takes a file part as a record, and reads only from a full address.
    const part = typeof value === 'string' ? value : { ...value, uri: await files.address(value.uri) };
    form.append(name, part as string);
  }
  return form;
}
