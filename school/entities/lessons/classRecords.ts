/*
 * Keeps PDF records of boards for the teacher who made them, with endpoints to list, add and
 * delete. A record consists of a stored file and a row that holds its path; replies replace the
 * path with a full address. Listing and deleting both depend on isOwn, so a record that no longer
 * appears in the list cannot be deleted either.
 */
import type { SignedInCall } from '../../calls/call';
import { forbidden, Refusal } from '../../plain/refusal';
import type { ClassRecord } from '../../records/classroom';
import { membershipOf } from '../../rules/rights';
import { classOnBoard } from '../../rules/works/access';
import { ofList, teacher, type Endpoints } from '../endpoint';

/**
 * Takes the stored path out of the reply and sends it only as part of pdfUrl.
 */
const recordReply = ({ path, ...record }: ClassRecord, origin: string) => ({ ...record, pdfUrl: origin + path });

/** They show what children wrote, so those of a class stay behind when she leaves its school. */
const isOwn = (call: SignedInCall, { ownerId, classId }: ClassRecord) =>
  ownerId === call.account.id && (!classId || !!membershipOf(call, call.db.classes.get(classId).organId));

/** Boards that teachers kept of their lessons. */
export const classRecords: Endpoints = {
  '/qbms/classRecordRest/queryOwnClassRecordDetails': teacher((_, call) =>
    call.db.classRecords
      .where((record) => isOwn(call, record))
      .reverse()
      .map((record) => recordReply(record, call.origin)),
  ),
  '/qbms/classRecordRest/addOwnClassRecord': teacher<{ classId?: string; name: string }>(({ classId, name }, call) => {
    // Only the first file of the call is used.
    const [file] = call.files;
    if (!file) throw new Refusal('请选择文件');
    // Called for its check alone, as the result is not used. It comes before the file is stored,
    // so a refusal leaves no file behind without a row. A record without a class skips it.
    if (classId) classOnBoard(call, classId);
    const { db, school, account, origin } = call;
    const path = school.files.add({ type: 'application/pdf', bytes: file.bytes }, 'pdf');
    const record = { id: db.newId(), name, classId, ownerId: account.id, createTime: Date.now(), path };
    return recordReply(db.classRecords.add(record), origin);
  }),
  '/qbms/classRecordRest/deleteClassRecords': teacher<{ id: string }[]>(
    ofList((rows, call: SignedInCall) => {
      const { db, school } = call;
      const records = rows.map(({ id }) => db.classRecords.get(id));
      // Every record is checked before the first deletion, so one that is not the caller's refuses
      // the whole request and nothing is removed.
      if (!records.every((record) => isOwn(call, record))) throw forbidden();
      for (const record of records) {
        // The row holds the only path used to find the file, so file and row are removed together.
        school.files.remove(record.path);
        db.classRecords.remove(record);
      }
    }),
  ),
};
