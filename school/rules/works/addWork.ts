import type { Work } from '../../records/works';
import type { Caller } from '../../server/endpoint';
import { isFamily, ownerIdOf } from '../caller';

/** A new work of the caller's, without questions; an own homework unless `fields` say otherwise. */
export function addWork(call: Caller, fields: Pick<Work, 'name' | 'subjectId' | 'gradeId'> & Partial<Work>): Work {
  const { db, session } = call;
  const ownerId = ownerIdOf(call);
  const now = Date.now();
  return db.works.add({
    ...{ id: db.newId(), ownerId, organId: isFamily(call) ? db.students.get(ownerId).organId : session.organId },
    ...{ qrType: 1, makeType: 1, isCreate: 0, isCard: 1, isCardTemplate: 1, createTime: now, changeTime: now },
    ...fields,
  });
}
