import type { QueryKey } from '@tanstack/react-query';
import { fetchQueryPathKey } from '@/domain/text/text';
import { isTeacher } from '@/platform/appType';
import { getLoginStatus } from '@/store/loginState';
import type { Body } from './client';

interface KeyOptions {
  path?: string;
  key?: QueryKey;
  params?: Body;
  /** The reply belongs to the signed-in user, school and student. */
  verifyLogin?: boolean;
  paged?: boolean;
}

/** A record stands for itself in the key's last item; among the texts all records look alike. */
const textOf = (value: unknown): string => (Array.isArray(value) ? value.map(textOf).join(',') : String(value));

function ownersIds() {
  const { user, orgin, student } = getLoginStatus();
  return { userId: user?.id, organId: orgin?.id, studentId: student?.id };
}

/** All or none. */
function loginIds(): string[] {
  const { userId, organId, studentId } = ownersIds();
  const ids = isTeacher() ? [userId, organId] : [userId, organId, studentId];
  return ids.every(Boolean) ? (ids as string[]) : [];
}

/**
 * Key under which a reply is cached: the caller's items, the path's last segment, the parameters' truthy values and the
 * login ids, by whose beginning entries are refreshed; then one item that tells apart whatever those leave equal.
 */
export function getQueryKeys({ path, key = [], params, verifyLogin = true, paged = false }: KeyOptions): QueryKey {
  return [
    ...key,
    ...(path ? [fetchQueryPathKey(path)] : []),
    ...Object.values(params ?? {})
      .filter(Boolean)
      .map(textOf),
    ...(verifyLogin ? loginIds() : []),
    { params: params ?? {}, ...(verifyLogin && ownersIds()), paged },
  ];
}
