/*
 * Stores a new work once school, subject, grade and type have passed their checks.
 */
import type { Caller } from '../../calls/call';
import { gradeOf, subjectOf } from '../../catalogues/lookups';
import { forbidden, Refusal } from '../../plain/refusal';
import type { Work } from '../../records/works';
import { organIdOf, ownerIdOf } from '../caller';

const qrTypes = [1, 2, 3];

/** A new work of the caller's, without questions; an own homework unless `fields` say otherwise. */
export function addWork(call: Caller, fields: Pick<Work, 'name' | 'subjectId' | 'gradeId'> & Partial<Work>): Work {
  const { db } = call;
  const organId = organIdOf(call);
  if (!organId) throw forbidden('请先选择学校');
  if (!subjectOf(fields.subjectId) || !gradeOf(fields.gradeId)) throw new Refusal('请选择年级和学科');
  // A missing type is judged as 1, the default filled in below.
  if (!qrTypes.includes(fields.qrType ?? 1)) throw new Refusal('作业类型有误');
  const now = Date.now();
  // `fields` are spread last, so they win over the defaults, even over `ownerId` and `organId`.
  return db.works.add({
    id: db.newId(),
    ownerId: ownerIdOf(call),
    organId,
    qrType: 1,
    makeType: 1,
    isCreate: 0,
    isCard: 1,
    isCardTemplate: 1,
    createTime: now,
    changeTime: now,
    ...fields,
  });
}
