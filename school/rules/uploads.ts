import { fetchFileExtension } from '@/domain/text/text';
import type { Call, SignedInCall, UploadedFile } from '../calls/call';

/** The path behind an address, when the caller uploaded that file: another's would be shown and deleted as his. */
export function ownUpload({ school, origin, account }: SignedInCall, url: unknown): string | undefined {
  const path = typeof url === 'string' && url.startsWith(origin) ? url.slice(origin.length) : '';
  return school.files.find(path)?.uploaderId === account.id ? path : undefined;
}

/** Under the address by which the caller reached the school: that of another caller may lead elsewhere for him. */
export const addressOf = ({ origin }: Pick<Call, 'origin'>, path: string | undefined) => path && origin + path;

/** Gives the path: no record holds an address, which a request's host could lead elsewhere. */
export function storeFile(call: SignedInCall, { name, type, bytes }: Omit<UploadedFile, 'part'>) {
  const ending = fetchFileExtension(name).replace(/\W/g, '') || 'bin';
  return call.school.files.add({ type, bytes, uploaderId: call.account.id }, ending);
}
