import { randomUUID } from 'node:crypto';

/** What a QR code stands for: its text carries the record's id only. */
export interface QrRecord {
  id: string;
  /** "38" joins a class; "61" and "62" register a teacher, with and without the choice of a class. */
  type: string;
  /** Pairs as in a query text: organClassId, organId, hwId, or pageId and paperType. */
  otherParameters: string;
  expirationTime: number;
}

/** Milliseconds for which a scanned code speaks for whoever scanned it. */
const scanLifetime = 30 * 60_000;

export class QrRecords {
  private readonly records: QrRecord[] = [];
  private readonly scans: { record: QrRecord; caller: string; time: number }[] = [];

  /** The same record again for the same purpose and end. */
  make(given: Omit<QrRecord, 'id'>): QrRecord {
    const known = this.records.find(
      ({ type, otherParameters, expirationTime }) =>
        type === given.type && otherParameters === given.otherParameters && expirationTime === given.expirationTime,
    );
    if (known) return known;
    const record = { id: randomUUID().replaceAll('-', ''), ...given };
    this.records.push(record);
    return record;
  }

  find = (id: string | undefined) =>
    this.records.find((record) => record.id === id && record.expirationTime > Date.now());

  scan(id: string, caller: string): QrRecord | undefined {
    const record = this.find(id);
    if (record) this.scans.push({ record, caller, time: Date.now() });
    return record;
  }

  /** Whether the caller has scanned a code with these parameters a short while ago. */
  isHeldBy = (caller: string, otherParameters: string) =>
    this.scans.some(
      (scan) =>
        scan.caller === caller &&
        scan.record.otherParameters === otherParameters &&
        scan.time > Date.now() - scanLifetime,
    );
}
