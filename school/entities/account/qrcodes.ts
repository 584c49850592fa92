/*
 * Makes the QR codes for joining a class or registering for a school, and reads a scanned one
 * back. A code is a record in school.qrRecords, and its id is the name of the picture. What it
 * leads to is written in otherParameters as 'organClassId=' or 'organId=' and an id, so the making
 * and the reading have to agree on that text.
 */
import type { SignedInCall } from '../../calls/call';
import { organDomain } from '../../rules/account/organDomain';
import { needAdministrator, openClass } from '../../rules/rights';
import { needing, open, teacher, type Endpoints } from '../endpoint';

/**
 * In milliseconds, without leap days.
 */
const year = 365 * 24 * 3600_000;

const pictureOf = ({ origin }: { origin: string }, id: string) => `${origin}/qr/${id}.png`;

interface RegistrationCode {
  type: '61' | '62';
  organId: string;
  expirationTime: number;
}

export const qrcodes: Endpoints = {
  '/osmdb/qrcodeRest/queryOneQrcodeFromRedis': open<{ id: string }>(({ id }, { db, school, caller }) => {
    const record = school.qrRecords.scan(id, caller);
    // 'organId=12' gives the school 12. 'organClassId=12' does not match, so the code of a class
    // comes back without a school, as does one whose record was not found.
    const organ = db.organs.find(/^organId=(\w+)/.exec(record?.otherParameters ?? '')?.[1]);
    return record && { ...record, type: Number(record.type), organDomain: organ && organDomain(organ) };
  }),

  /** The code of a class, for parents to join it. */
  '/osmdb/qrcodeRest/queryOwnSimpleQrcodeUrl': teacher<{ otherParameters: string }>(
    needing(['otherParameters'], ({ otherParameters }, call: SignedInCall) => {
      // The parameter arrives as 'organClassId=12'; a bare 12 works too.
      const { id, createTime } = openClass(call, otherParameters.replace('organClassId=', ''));
      // The expiry counts from the creation of the class and not from now, so asking again
      // describes the very same record.
      const record = { type: '38', otherParameters: `organClassId=${id}`, expirationTime: createTime + 10 * year };
      return pictureOf(call, call.school.qrRecords.make(record).id);
    }),
  ),
  /** The code by which teachers register for a school. */
  '/osmdb/qrcodeRest/queryAndAddQrcodeDomain': teacher<RegistrationCode>(({ type, organId, expirationTime }, call) => {
    // Before the record is made, so that a refused caller leaves no code behind.
    needAdministrator(call, organId);
    const record = call.school.qrRecords.make({ type, otherParameters: `organId=${organId}`, expirationTime });
    return { simpleQrcodeUrl: pictureOf(call, record.id), expirationTime };
  }),
};
