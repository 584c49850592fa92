import type { Caller } from '../server/endpoint';
import { accountsOfHolder } from './pens/penHolders';

/** Has the running apps of a teacher, or of a student's family, read again what they keep under this key. */
export function readAgain({ db, school }: Pick<Caller, 'db' | 'school'>, personId: string, rest: string) {
  const message = { method: 'clientrefreshRest', rest };
  for (const userId of accountsOfHolder(db, personId)) school.sockets.send(userId, message);
}
