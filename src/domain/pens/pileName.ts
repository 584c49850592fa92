import { formatDate } from '@/domain/time/time';

/** The pile on the desk needs no name. */
const onDesk = 10 * 60_000;

/** Names a pile that was marked earlier by its time; undefined for the one on the desk. */
export function pileName(time: number): string | undefined {
  const now = Date.now();
  if (now - time <= onDesk) return undefined;
  const dayOf = (moment: number) => formatDate(moment, 'yyyy-MM-dd');
  return `${formatDate(time, dayOf(time) === dayOf(now) ? '今天HH:mm' : 'MM月dd日HH:mm')}写的批改`;
}
