import type { Caller } from '../server/endpoint';
import { accountIdsOf } from './account/families';

/** Has the running apps of a teacher, or of a student's family, read again what they keep under this key. */
export function readAgain({ db, school }: Pick<Caller, 'db' | 'school'>, personId: string, rest: string) {
  const message = { method: 'clientrefreshRest', rest };
  for (const userId of accountIdsOf(db, personId)) school.sockets.send(userId, message);
}
