import { useOrganEditions, useOrganGrades, useOrganSubjects } from '@/api/account/organs';
import { idsOf } from '@/domain/account/user';
import {
  teachingKinds,
  toggleTaught,
  type GradeSubjectEdition,
  type TeachingKind,
} from '@/domain/classes/gradeSubjectEdition';
import { ChipSection } from '@/popup/rows/ChipSection';
import { Brought } from '@/ui/layout/FormScroll';
import { isUnanswered } from '@/ui/lists/ListState';

interface GradeSubjectEditionChipsProps {
  /** The school whose lists are offered. */
  organId?: string;
  value: GradeSubjectEdition;
  onChange: (value: GradeSubjectEdition) => void;
  /** What is asked for, in this order whatever the record's. */
  sections: Partial<Record<TeachingKind, { title: string; rowCount: number }>>;
  /** At most one entry of each. */
  isSingle?: boolean;
  /** Leaves out the title of a list that has nothing to offer. */
  hideEmpty?: boolean;
  /** No loading toasts. */
  isBackground?: boolean;
}

/** The subjects, grades and textbook editions of a school as chips: each choice brings the lists that match it. */
export function GradeSubjectEditionChips({
  organId,
  value,
  onChange,
  sections,
  isSingle,
  hideEmpty,
  isBackground,
}: GradeSubjectEditionChipsProps) {
  const subjectIds = idsOf(value.subjects);
  const filter = isSingle && subjectIds.length === 0 ? undefined : subjectIds;
  const lists = {
    subjects: useOrganSubjects(organId, { isBackground }),
    grades: useOrganGrades(filter, organId, { isBackground }),
    editions: useOrganEditions(idsOf(value.grades), subjectIds, organId, !sections.editions, { isBackground }),
  };
  const deciding = { subjects: [], grades: value.subjects, editions: value.grades };
  return teachingKinds.map((kind) => {
    const section = sections[kind];
    const query = lists[kind];
    const entries = query.list;
    const isOffered = entries.length > 0 || isUnanswered(query);
    return (
      <Brought key={kind} by={isOffered && idsOf(deciding[kind]).join()} isAwaited={entries.length === 0}>
        {section && (isOffered || !hideEmpty) && (
          <ChipSection
            {...section}
            items={entries}
            query={query}
            isSelected={({ id }) => idsOf(value[kind]).includes(id)}
            onPress={(entry) => onChange(toggleTaught(value, kind, entry, isSingle))}
          />
        )}
      </Brought>
    );
  });
}
