import type { ClassRecord } from '../../records/classroom';
import { classOnBoard } from '../../rules/works/access';
import { ofList, teacher, type Endpoints } from '../../server/endpoint';
import { forbidden, Refusal } from '../../server/refusal';

const recordReply = ({ path, ...record }: ClassRecord, origin: string) => ({ ...record, pdfUrl: origin + path });

/** Boards that teachers kept of their lessons. */
export const classRecords: Endpoints = {
  '/qbms/classRecordRest/queryOwnClassRecordDetails': teacher((_, { db, account, origin }) =>
    db.classRecords
      .where(({ ownerId }) => ownerId === account.id)
      .reverse()
      .map((record) => recordReply(record, origin)),
  ),
  '/qbms/classRecordRest/addOwnClassRecord': teacher<{ classId?: string; name: string }>(({ classId, name }, call) => {
    const [file] = call.files;
    if (!file) throw new Refusal('请选择文件');
    if (classId) classOnBoard(call, classId);
    const { db, school, account, origin } = call;
    const path = school.files.add({ type: 'application/pdf', bytes: file.bytes }, 'pdf');
    const record = { id: db.newId(), name, classId, ownerId: account.id, createTime: Date.now(), path };
    return recordReply(db.classRecords.add(record), origin);
  }),
  '/qbms/classRecordRest/deleteClassRecords': teacher<{ id: string }[]>(
    ofList((rows, { db, school, account }) => {
      const records = rows.map(({ id }) => db.classRecords.get(id));
      if (records.some(({ ownerId }) => ownerId !== account.id)) throw forbidden();
      for (const record of records) {
        school.files.remove(record.path);
        db.classRecords.remove(record);
      }
    }),
  ),
};
