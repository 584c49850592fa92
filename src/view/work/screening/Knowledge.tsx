/*
 * Shows the filters for grade, subject and edition and the chapters that follow from them. Each
 * list comes from the user's own entries or from the school's, while the choices themselves live
 * in the `volume` slice.
 */
import { useOrganEditions, useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import type { Named } from '@/domain/account/user';
import { useLoginUserGradeEditionSubject, useLoginUserInfo } from '@/store/loginState';
import { Choice } from '@/store/slices/questionFilter';
import type { ReadState } from '@/ui/lists/ListState';
import { Chapters, FilterItem } from '@/view/work/filter/sections';
import { actions, useVolume } from './volume';

/**
 * The query goes along only with the school's list, so its loading or failure can be shown there;
 * the user's own entries don't depend on it.
 */
const offered = (own: Named[], query: ReadState & { list: Named[] }) =>
  own.length > 0 ? { items: own } : { items: query.list, query };

/** The teacher's own grades, subjects and editions, else the school's; and the chapters of the textbook they name. */
export function Knowledge() {
  const filter = useVolume();
  const own = useLoginUserGradeEditionSubject();
  const organId = useLoginUserInfo()?.organDomain?.id;
  // A choice in the slice comes first, then the user's first entry. These ids also mark the
  // defaults and name the textbook.
  const gradeId = filter.gradeIds[0] ?? own.firstGrade?.id;
  const subjectId = filter.subjectIds[0] ?? own.firstSubject?.id;
  // The chosen subjects narrow the grades only until a grade is chosen.
  const grades = useOrganGrades(filter.gradeIds.length > 0 ? [] : filter.subjectIds, organId);
  const subjects = useOrganSubjects(own.subjects.length > 0 ? undefined : organId);
  const hasEditions = own.editions.length > 0;
  const editions = useOrganEditions(gradeId ? [gradeId] : [], subjectId ? [subjectId] : [], organId, hasEditions);
  const slice = { filter, actions };
  return (
    <>
      <FilterItem {...slice} type={Choice.Grade} {...offered(own.grades, grades)} defaultId={gradeId} />
      <FilterItem {...slice} type={Choice.Subject} {...offered(own.subjects, subjects)} defaultId={subjectId} />
      <FilterItem {...slice} type={Choice.Edition} {...offered(own.editions, editions)} />
      <Chapters {...slice} textbook={{ subjectId, editionId: filter.editionIds[0], gradeId, semester: null }} />
    </>
  );
}
