import type { ClassStudent } from '../../records/classes';
import type { Database } from '../../records/database';
import type { Publication } from '../../records/works';
import { classesOf, seatsIn } from '../classes/seats';
import { membershipOf, type Person } from '../rights';
import { handInOf } from './studentState';

const isFor = ({ studentIds }: Publication, studentId: string) => studentIds?.includes(studentId) ?? true;

/** The students who have the work through these publications, each once: class by class, by student number. */
export function seatsReached(db: Database, publications: Publication[]): ClassStudent[] {
  const seats = publications.flatMap((publication) =>
    seatsIn(db, publication.classId).filter(({ studentId }) => isFor(publication, studentId)),
  );
  const seen = new Set<string>();
  return seats.filter(({ studentId }) => !seen.has(studentId) && seen.add(studentId));
}

export const studentIdsOf = (db: Database, publications: Publication[]) =>
  seatsReached(db, publications).map(({ studentId }) => studentId);

/** Those of `publications` that reach the student, of the school's class before a study group's. */
export const reaching = (db: Database, studentId: string, publications: Publication[]) =>
  classesOf(db, studentId).flatMap(({ id }) =>
    publications.filter((publication) => publication.classId === id && isFor(publication, studentId)),
  );

/** The publication whose settings hold for the student, if he has the work. */
export const publicationFor = (db: Database, workId: string, studentId: string): Publication | undefined =>
  reaching(db, studentId, db.publications.of(workId))[0];

/**
 * Whether the student has the work from schools that aren't this teacher's: she may know him from a study group, or he
 * has changed schools. What he handed in for a class that he has left may be of any school that gave the work out.
 */
export function isFromOtherSchool(teacher: Person, workId: string, studentId: string) {
  const { db } = teacher;
  const all = db.publications.of(workId);
  const his = reaching(db, studentId, all);
  const given = his.length === 0 && handInOf(db, workId, studentId) ? all : his;
  return given.length > 0 && !given.some(({ classId }) => membershipOf(teacher, db.classes.get(classId).organId));
}

/** The works that were published to the student. */
export const worksGivenTo = (db: Database, studentId: string) =>
  [...new Set(reaching(db, studentId, db.publications.all()).map(({ workId }) => workId))].map((id) =>
    db.works.get(id),
  );

/** The teachers who gave the student this work, while they are of his class's school. */
export const publisherIdsOf = (db: Database, workId: string, studentId: string) =>
  reaching(db, studentId, db.publications.of(workId))
    .filter(({ teacherId, classId }) =>
      membershipOf({ db, account: { id: teacherId } }, db.classes.get(classId).organId),
    )
    .map(({ teacherId }) => teacherId);
