import { fetchFileExtension } from '@/domain/text/text';
import type { Call, SignedInCall, UploadedFile } from '../calls/call';
import { bitmapOf } from '../drawings/bitmap';
import { Refusal } from '../plain/refusal';

/** The path behind an address, when the caller uploaded that file: another's would be shown and deleted as his. */
export function ownUpload({ school, origin, account }: SignedInCall, url: unknown): string | undefined {
  const path = typeof url === 'string' && url.startsWith(origin) ? url.slice(origin.length) : '';
  return school.files.find(path)?.uploaderId === account.id ? path : undefined;
}

/** Under the address by which the caller reached the school: that of another caller may lead elsewhere for him. */
export const addressOf = ({ origin }: Pick<Call, 'origin'>, path: string | undefined) => path && origin + path;

/** The file of a picture, named and typed by what it holds: the apps label a JPEG as PNG. */
export function pictureFile(bytes: Buffer | undefined) {
  const { type, width, height } = (bytes && bitmapOf(bytes)) ?? {};
  if (!bytes || !width || !height) throw new Refusal('图片格式错误');
  return { name: `.${type}`, type: `image/${type}`, bytes, size: { width, height } };
}

/** Gives the path: no record holds an address, which a request's host could lead elsewhere. */
export function storeFile(call: SignedInCall, { name, type, bytes }: Omit<UploadedFile, 'part'>) {
  const ending = fetchFileExtension(name).replace(/\W/g, '') || 'bin';
  return call.school.files.add({ type, bytes, uploaderId: call.account.id }, ending);
}
