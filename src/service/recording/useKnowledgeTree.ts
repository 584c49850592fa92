/*
 * Leads from grade and subject to edition, then to semester, and queries the knowledge points of
 * the textbook that these choices make. A teacher's lists come from the login state; otherwise the
 * child's grades and the school's subjects and editions are read. The chosen ids feed the next
 * lookup down the chain, so a change near the top changes what can be chosen below it. The result
 * holds the rows to display, the points and the underlying reads.
 */
import { useOrganEditions, useOrganSubjects } from '@/api/account/organs';
import { useStudentGrades } from '@/api/account/students';
import { useQueryChapterKnowledgeTree, useSemesterByGSE } from '@/api/works/textbooks';
import type { KnowledgePoint } from '@/domain/lessons/microLesson';
import type { Textbook } from '@/domain/works/chapters';
import { isTeacher } from '@/platform/appType';
import { useNamedChoice } from '@/service/chapters/useChapterChoice';
import { useLoginUserGradeEditionSubject, useLoginUserStudent } from '@/store/loginState';

export interface TreeStart extends Textbook {
  semesterId?: string;
  /** Grade and subject are those given, and the tree holds both terms. */
  noQuery?: boolean;
}

/**
 * A start with this edition keeps the edition row open, just as one without an edition does; with
 * another id, say '12', the row is hidden.
 */
const anyEdition = '99';
const listOf = (id?: string) => (id ? [id] : []);

/** The choices that lead to a tree of knowledge points: the teacher's own textbooks, or those of the child's school. */
export function useKnowledgeTree({ noQuery, ...start }: TreeStart, enabled: boolean) {
  const taught = useLoginUserGradeEditionSubject();
  const student = useLoginUserStudent();
  const organId = student?.organDomain?.id;
  const childsGrades = useStudentGrades(student?.id);
  const schoolSubjects = useOrganSubjects(organId);

  const grade = useNamedChoice(isTeacher() ? taught.grades : childsGrades.list, start.gradeId);
  const subject = useNamedChoice(isTeacher() ? taught.subjects : (schoolSubjects.data ?? []), start.subjectId);
  // Under `noQuery` this stays empty, so the school's editions are looked up with two empty lists;
  // the tree still gets its grade and subject, straight from `start`.
  const chosen: Textbook = noQuery ? {} : { gradeId: grade.item?.id, subjectId: subject.item?.id };
  const schoolEditions = useOrganEditions(listOf(chosen.gradeId), listOf(chosen.subjectId), organId, !organId);
  const edition = useNamedChoice(isTeacher() ? taught.editions : (schoolEditions.data ?? []), start.editionId);
  const editionId = edition.item?.id;
  const semester = useNamedChoice(useSemesterByGSE(chosen.gradeId, chosen.subjectId, editionId), start.semesterId);

  const { gradeId, subjectId } = noQuery ? start : chosen;
  const textbook = { subjectId, gradeId, editionId, semester: semester.item?.id ?? '' };
  // Hooks must run on every render, so a disabled tree passes an empty textbook instead of leaving
  // out the call.
  const tree = useQueryChapterKnowledgeTree(enabled ? textbook : {});

  const rows = [
    { title: '年级', choice: grade, resets: edition, isOpen: !noQuery },
    { title: '学科', choice: subject, resets: edition, isOpen: !noQuery },
    { title: '版本', choice: edition, resets: semester, isOpen: !start.editionId || start.editionId === anyEdition },
    { title: '学期', choice: semester, isOpen: !noQuery },
  ];
  // A choice with one item or none gets no row, yet its item still counts in the textbook above.
  return {
    rows: rows.filter(({ choice, isOpen }) => enabled && isOpen && choice.items.length > 1),
    points: (tree.data ?? []) as KnowledgePoint[],
    hasAnswer: tree.isSuccess,
    reads: [childsGrades, schoolSubjects, schoolEditions, tree],
  };
}
