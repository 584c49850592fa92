import { lacking, withNumbers, type NumberSet } from '@/domain/pens/numberSet';
import { endOf, type StrokeRecord } from './strokeRecord';

/** By their pens the points that the school has taken: a full device can note that only once there is room. */
const taken = new Map<string, NumberSet>();

export const takenOf = (mac: string) => taken.get(mac) ?? [];

export function take(parts: readonly StrokeRecord[]) {
  for (const part of parts) taken.set(part.mac, withNumbers(takenOf(part.mac), part.num, endOf(part)));
}

export function asTaken(record: StrokeRecord): StrokeRecord {
  if (!record.waiting) return record;
  const [left] = lacking(takenOf(record.mac), record.num + record.sent, endOf(record));
  const sent = (left?.[0] ?? endOf(record)) - record.num;
  return sent === record.sent ? record : { ...record, sent, waiting: left && record.waiting };
}
