import type { SignedInCall } from '../server/endpoint';

/** The path behind an address, when the caller uploaded that file: another's would be shown and deleted as his. */
export function ownUpload({ school, origin, account }: SignedInCall, url: unknown): string | undefined {
  const path = typeof url === 'string' && url.startsWith(origin) ? url.slice(origin.length) : '';
  return school.files.find(path)?.uploaderId === account.id ? path : undefined;
}
