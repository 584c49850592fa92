import { LinkKind, RecordKind, type OcSf } from '@/domain/research/openCourse';
import type { Caller } from '../../calls/call';
import { idOf, type Database } from '../../records/database';
import type { ResearchRecord } from '../../records/research';
import { tiedTo } from './records';
import { sees } from './rights';

/** Of the link that the tie of a course to its preparation is shown as. */
export const tieId = ({ id, tiedId }: ResearchRecord) => idOf(`tie ${id} ${tiedId}`);

export const tiesOf = (db: Database, { id, type }: ResearchRecord): OcSf[] =>
  (type === RecordKind.preparation ? tiedTo(db, id) : []).map((course) => ({
    id: tieId(course),
    type: LinkKind.course,
    openCourseId: id,
    otherId: course.id,
    publicOpenCourseDomain: { id: course.id, name: course.name },
  }));

/** Oldest first. A link to a deleted work is gone. */
export const linksOf = (db: Database, record: ResearchRecord, type: number) =>
  db.recordLinks.of(record.id).filter((link) => link.type === type && (!link.workId || db.works.find(link.workId)));

export const seesLinkTo = (call: Caller, workId: string) =>
  call.db.recordLinks
    .all()
    .some((link) => link.workId === workId && sees(call, call.db.researchRecords.get(link.recordId)));
