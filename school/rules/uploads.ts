import { fetchFileExtension } from '@/domain/text/text';
import type { SignedInCall, UploadedFile } from '../calls/call';

/** The path behind an address, when the caller uploaded that file: another's would be shown and deleted as his. */
export function ownUpload({ school, origin, account }: SignedInCall, url: unknown): string | undefined {
  const path = typeof url === 'string' && url.startsWith(origin) ? url.slice(origin.length) : '';
  return school.files.find(path)?.uploaderId === account.id ? path : undefined;
}

export function storeFile(call: SignedInCall, { name, type, bytes }: Omit<UploadedFile, 'part'>) {
  const ending = fetchFileExtension(name).replace(/\W/g, '') || 'bin';
  return call.origin + call.school.files.add({ type, bytes, uploaderId: call.account.id }, ending);
}
