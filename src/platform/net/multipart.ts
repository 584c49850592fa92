import { files } from '@/platform/files/files';

/** A local file as a part of a form; streamed from where it lies. */
export interface FilePart {
  uri: string;
  name: string;
  type: string;
}

/** What the phone's network layer sends of a form. */
interface SentPart {
  fieldName: string;
  name?: string;
  headers: Record<string, string>;
}
interface PhoneForm {
  append(name: string, value: string | FilePart): void;
  getParts(): SentPart[];
}

/** The phone's own form writes a file's name as part of an address, which no server takes back; browsers do it so. */
function withOwnName(part: SentPart): SentPart {
  if (part.name === undefined) return part;
  const name = part.name.replace(/["\r\n]/g, encodeURIComponent);
  const disposition = `form-data; name="${part.fieldName}"; filename="${name}"`;
  return { ...part, headers: { ...part.headers, 'content-disposition': disposition } };
}

/** Named parts in order; a file part keeps its own name and type. */
export async function multipart(
  parts: readonly (readonly [name: string, value: string | FilePart])[],
): Promise<FormData> {
  const form = new FormData() as unknown as PhoneForm;
  const getParts = form.getParts.bind(form);
  form.getParts = () => getParts().map(withOwnName);
  // The layer takes a file part as a record, and reads only from a full address.
  for (const [name, value] of parts)
    form.append(name, typeof value === 'string' ? value : { ...value, uri: await files.address(value.uri) });
  return form as unknown as FormData;
}
