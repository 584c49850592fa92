/*
 * Picks the fields of a class that a reply carries and adds `studentCount`, counted from the
 * class's seats at the time of the call.
 */
import type { OrganClass } from '../../records/classes';
import type { Database } from '../../records/database';
import { seatsIn } from './seats';

export function classReply(db: Database, organClass: OrganClass) {
  const { id, name, gradeId, classNum, seriesName, semester, createTime, type, headTeacherId, organId } = organClass;
  return {
    id,
    name,
    gradeId,
    classNum,
    seriesName,
    semester,
    createTime,
    type,
    headTeacherId,
    organId,
    studentCount: seatsIn(db, id).length,
  };
}
