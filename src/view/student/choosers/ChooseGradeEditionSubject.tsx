import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSemesterRows } from '@/api/works/textbooks';
import type { Named } from '@/domain/account/user';
import { termAfterTap, termIn, termNames, termOf } from '@/domain/student/terms';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { column } from '@/ui/layout/column';
import { TextbookSection, type TextbookSectionProps } from './TextbookSection';
import { useSchoolLists } from './useSchoolLists';

export interface GradeEditionSubjectChoice {
  gradeId?: string;
  subjectId?: string;
  /** "" for none. */
  editionId: string;
  /** -1 for none. */
  termIndex: number;
  grade?: Named;
  subject?: Named;
  edition?: Named;
}

/**
 * The `total…Ids` lists win over the school's: where one is given, `useOrgan` has no effect on
 * that section.
 */
export interface ChooserProps extends PopupProps {
  form?: keyof typeof orders;
  gradeId?: string;
  subjectId?: string;
  editionId?: string;
  termIndex?: number;
  /** Only these of the dictionary are offered. */
  totalGradeIds?: string[];
  totalSubjectIds?: string[];
  totalEditionIds?: string[];
  gradeEnabled?: boolean;
  termEnabled?: boolean;
  editionEnabled?: boolean;
  /** The lists are those of the school `organId`. */
  useOrgan?: boolean;
  organId?: string;
  submit: (choice: GradeEditionSubjectChoice) => void;
}

const orders = {
  V1: ['grade', 'term', 'subject', 'edition'],
  V2: ['grade', 'subject', 'term', 'edition'],
} as const;

/**
 * Without ids it gives undefined, so that `??` can go on to the school's list. An empty array of
 * ids gives an empty list instead, and the section then offers nothing. The order is that of the
 * dictionary, not of the ids.
 */
const among = (ids: string[] | undefined, all: Named[]) => ids && all.filter(({ id }) => ids.includes(id));
const recordOf = (list: Named[], chosenId?: string) => list.find(({ id }) => id === chosenId);

/** A grade, a term, a subject and an edition, each of them optional. */
export default function ChooseGradeEditionSubject(props: ChooserProps) {
  const { form = 'V1', gradeEnabled = true, termEnabled = false, editionEnabled = true, submit, hide } = props;
  // An empty id counts as no choice and becomes undefined, whereas the edition uses the empty
  // string itself for none.
  const [gradeId, setGradeId] = useState(props.gradeId || undefined);
  const [subjectId, setSubjectId] = useState(props.subjectId || undefined);
  const [editionId, setEditionId] = useState(props.editionId ?? '');
  // The term goes through `termIn` with the grade, here and at each change of grade, so the two
  // are never set apart from each other.
  const [termIndex, setTermIndex] = useState(termIn(gradeId, props.termIndex ?? 0));

  const all = useSchoolLists();
  // Without `useOrgan` the id is undefined and this yields the dictionaries as well. The present
  // choice is passed in because a school's grades depend on the subject, and its editions on both.
  const own = useSchoolLists(props.useOrgan ? props.organId : undefined, { gradeId, subjectId }, editionEnabled);
  const grades = among(props.totalGradeIds, all.grades) ?? own.grades;
  const subjects = among(props.totalSubjectIds, all.subjects) ?? own.subjects;
  const editions = among(props.totalEditionIds, all.editions) ?? own.editions;
  // Only V2 shows these rows, so V1 passes no grade.
  const semesters = useSemesterRows(form === 'V2' ? gradeId : undefined, subjectId);
  // Chip ids are strings while the term is a number. V1 uses the position in `termNames`, "0" for
  // the first, and V2 uses what `termOf` gives; a tap turns the id back with `Number`.
  const terms =
    form === 'V2'
      ? semesters.list.map((semester) => ({ id: String(termOf(semester)), name: semester.name }))
      : termNames.map((name, index) => ({ id: String(index), name }));
  // Those of a school belong to a grade and a subject.
  const hasTerms = form === 'V1' || (!!gradeId && !!subjectId);

  function chooseGrade(id: string) {
    // A second tap on the chosen grade clears it. The new value goes into a variable first because
    // `gradeId` keeps its old value until the next render, and `termIn` needs the new one.
    const next = id === gradeId ? undefined : id;
    setGradeId(next);
    setTermIndex(termIn(next, termIndex));
  }

  // A section that is switched off is `false`, which React draws as nothing, so `orders` can name
  // all four kinds in either form.
  const sections: Record<TextbookSectionProps['kind'], false | Omit<TextbookSectionProps, 'kind'>> = {
    grade: gradeEnabled && { items: grades, chosenId: gradeId, onPress: chooseGrade },
    term: termEnabled &&
      hasTerms && {
        items: terms,
        query: semesters,
        chosenId: String(termIndex),
        onPress: (id) => setTermIndex(termAfterTap(gradeId, termIndex, Number(id))),
      },
    subject: { items: subjects, chosenId: subjectId, onPress: (id) => setSubjectId(id === subjectId ? undefined : id) },
    edition: editionEnabled && { items: editions, chosenId: editionId, onPress: setEditionId },
  };

  // The ids go out as they are, but the records are looked up in the lists on offer. An id that is
  // not among them is sent with an undefined record, so a caller must not count on both.
  const onPress = () =>
    submit({
      gradeId,
      subjectId,
      editionId,
      termIndex,
      grade: recordOf(grades, gradeId),
      subject: recordOf(subjects, subjectId),
      edition: recordOf(editions, editionId),
    });
  // A term alone does not enable the button. Where editions are off it is enabled even with
  // nothing chosen, and the caller may get undefined ids.
  const enabled = !!(gradeId || subjectId || editionId) || !editionEnabled;
  return (
    <SheetFrame hide={hide} confirm={{ onPress, enabled }} style={styles.sheet}>
      <ScrollView contentContainerStyle={column.form}>
        {orders[form].map((kind) => sections[kind] && <TextbookSection key={kind} kind={kind} {...sections[kind]} />)}
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ sheet: { height: 560 } });
