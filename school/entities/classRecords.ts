/*
 * Keeps the boards of lessons as uploaded files: a teacher adds one for a class, lists her own
 * with the last added first, and deletes them. Listing and deleting go by the owner of a record,
 * not by its class.
 */
import { openClass } from '../rules/rights';
import { ofList, teacher, type Endpoints } from '../server/endpoint';
import { forbidden, Refusal } from '../server/refusal';
import { storeFile } from './files';

/** Boards that teachers kept of their lessons. */
export const classRecords: Endpoints = {
  '/qbms/classRecordRest/queryOwnClassRecordDetails': teacher((_, { db, account }) =>
    db.classRecords.where(({ ownerId }) => ownerId === account.id).reverse(),
  ),
  '/qbms/classRecordRest/addOwnClassRecord': teacher<{ classId: string; name: string }>(({ classId, name }, call) => {
    // Further files in the same request are ignored.
    const [file] = call.files;
    if (!file) throw new Refusal('请选择文件');
    // Asked before storing, so that a class closed to the caller leaves no stray file.
    openClass(call, classId);
    const pdfUrl = storeFile(call, file);
    const { db, account } = call;
    return db.classRecords.add({ id: db.newId(), name, classId, ownerId: account.id, createTime: Date.now(), pdfUrl });
  }),
  '/qbms/classRecordRest/deleteClassRecords': teacher<{ id: string }[]>(
    ofList((rows, { db, account }) => {
      const records = rows.map(({ id }) => db.classRecords.get(id));
      // One record of somebody else's refuses the whole list before the first removal.
      if (records.some(({ ownerId }) => ownerId !== account.id)) throw forbidden();
      for (const record of records) db.classRecords.remove(record);
    }),
  ),
};
