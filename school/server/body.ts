import type { IncomingMessage } from 'node:http';
import { decodeForm } from '@/domain/text/formCodec';
import type { FormPart, UploadedFile } from '../calls/call';
import { withoutSignatures } from '../plain/asAnotherWrites';

/** Of a longer body the log keeps only the beginning. */
const longestLogged = 64_000;
const loggedBeginning = 2000;

export class BodyTooLong extends Error {}

/** Cut as bytes: a part of a text would keep the whole of it in memory. */
const loggedText = (bytes: Buffer) =>
  bytes.toString('utf8', 0, bytes.length > longestLogged ? loggedBeginning : undefined);

export interface Body {
  /** The decoded fields. */
  fields: unknown;
  files: UploadedFile[];
  parts?: FormPart[];
  /** What journeys see of it: forms as their text, files by name, type and size. */
  logged: unknown;
}

async function bytesOf(request: IncomingMessage, limit: number): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    length += chunk.length;
    // The rest is read and dropped: a sender that is cut off never hears why.
    if (length <= limit) chunks.push(chunk);
  }
  if (length > limit) throw new BodyTooLong();
  return Buffer.concat(chunks);
}

async function multipartBody(bytes: Buffer, contentType: string): Promise<Body> {
  const form: unknown = await new Response(new Uint8Array(bytes), {
    headers: { 'Content-Type': contentType },
  }).formData();
  const parts: FormPart[] = [];
  for (const [part, value] of form as Iterable<[string, string | File]>) {
    if (typeof value === 'string') parts.push([part, withoutSignatures(value)]);
    else parts.push({ part, name: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer()) });
  }
  const fields = parts.filter((part) => Array.isArray(part));
  const files = parts.filter((part) => 'bytes' in part);
  const loggedFiles = files.map(({ part, name, type, bytes: content }) => ({
    part,
    name,
    type,
    size: content.length,
    text: type.startsWith('text/') ? loggedText(content) : undefined,
  }));
  const logged = { fields: Object.fromEntries(fields), files: loggedFiles };
  const written = Buffer.from(JSON.stringify(logged));
  return {
    fields: logged.fields,
    files,
    parts,
    logged: written.length > 2 * longestLogged ? loggedText(written) : logged,
  };
}

export async function readBody(request: IncomingMessage, limit: number): Promise<Body> {
  const contentType = request.headers['content-type'] ?? '';
  const bytes = await bytesOf(request, limit);
  if (contentType.startsWith('multipart/form-data')) return multipartBody(bytes, contentType);
  const text = withoutSignatures(bytes.toString());
  if (contentType.startsWith('application/x-www-form-urlencoded'))
    return { fields: decodeForm(text), files: [], logged: loggedText(bytes) };
  const fields = text ? (JSON.parse(text) as unknown) : {};
  return { fields: fields ?? {}, files: [], logged: bytes.length > longestLogged ? loggedText(bytes) : fields };
}
