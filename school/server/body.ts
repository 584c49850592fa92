import type { IncomingMessage } from 'node:http';
import { decodeForm } from '@/domain/text/formCodec';
import type { UploadedFile } from './endpoint';

const longestBody = 200_000_000;

export interface Body {
  /** The decoded fields. */
  fields: unknown;
  files: UploadedFile[];
  /** What journeys see of it: forms as their text, files by name, type and size. */
  logged: unknown;
}

async function bytesOf(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    length += chunk.length;
    if (length > longestBody) throw new Error('The request is too long');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

async function multipartBody(bytes: Buffer, contentType: string): Promise<Body> {
  const form: unknown = await new Response(new Uint8Array(bytes), {
    headers: { 'Content-Type': contentType },
  }).formData();
  const files: UploadedFile[] = [];
  const fields: [string, string][] = [];
  for (const [part, value] of form as Iterable<[string, string | File]>) {
    if (typeof value === 'string') fields.push([part, value]);
    else files.push({ part, name: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer()) });
  }
  const loggedFiles = files.map(({ part, name, type, bytes: content }) => ({
    part,
    name,
    type,
    size: content.length,
    text: type.startsWith('text/') ? content.toString() : undefined,
  }));
  return {
    fields: Object.fromEntries(fields),
    files,
    logged: { fields: Object.fromEntries(fields), files: loggedFiles },
  };
}

export async function readBody(request: IncomingMessage): Promise<Body> {
  const contentType = request.headers['content-type'] ?? '';
  const bytes = await bytesOf(request);
  if (contentType.startsWith('multipart/form-data')) return multipartBody(bytes, contentType);
  const text = bytes.toString();
  if (contentType.startsWith('application/x-www-form-urlencoded'))
    return { fields: decodeForm(text), files: [], logged: text };
  const fields = text ? (JSON.parse(text) as unknown) : {};
  return { fields: fields ?? {}, files: [], logged: fields };
}
