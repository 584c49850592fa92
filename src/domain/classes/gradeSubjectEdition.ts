import { idsOf, type Named } from '@/domain/account/user';

/** What somebody teaches. Subjects decide which grades there are, and both decide which editions of textbooks. */
export interface GradeSubjectEdition {
  subjects: Named[];
  grades: Named[];
  editions: Named[];
}
export type TeachingKind = keyof GradeSubjectEdition;

export const teachingKinds: TeachingKind[] = ['subjects', 'grades', 'editions'];
export const nothingTaught: GradeSubjectEdition = { subjects: [], grades: [], editions: [] };

/** Chooses an entry or drops it again; what was chosen of the later kinds goes, as their lists change. */
export function toggleTaught(chosen: GradeSubjectEdition, kind: TeachingKind, entry: Named, isSingle = false) {
  const isChosen = idsOf(chosen[kind]).includes(entry.id);
  const others = isSingle ? [] : chosen[kind].filter(({ id }) => id !== entry.id);
  const later = teachingKinds.slice(teachingKinds.indexOf(kind) + 1);
  return {
    ...chosen,
    [kind]: isChosen ? others : [...others, entry],
    ...Object.fromEntries(later.map((each) => [each, []])),
  };
}
