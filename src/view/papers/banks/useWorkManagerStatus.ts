/*
 * Gives the grade, subject and edition ids that the bank lists put into their queries, and sets
 * the header button that changes them. The values live in the store, so a change on one screen
 * reaches the others. At mount, gaps are filled from the user's own first entries and written
 * back.
 */
import { useEffect, useState } from 'react';
import { idsOf } from '@/domain/account/user';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { changeBankFilter } from '@/store/slices/bankFilter';
import { dispatch, useSelector } from '@/store/store';
import { more_menu } from '@/ui/images';
import { chooseGradeEditionSubject } from '@/view/student/choosers/openers';

/** The filter that the lists of banks share, with its label in the header. What is empty at an opening is the user's. */
export function useWorkManagerStatus() {
  const own = useLoginUserGradeEditionSubject();
  const shared = useSelector((state) => state.bankFilter);
  // Used from the first render on, so the first query already carries the filled values and not
  // the gaps.
  const [opening, setOpening] = useState<typeof shared | undefined>({
    grade: shared.grade ?? own.firstGrade,
    subject: shared.subject ?? own.firstSubject,
    edition: shared.edition ?? own.firstEdition,
  });
  // Once the store has the values, `opening` is dropped and the store alone counts. Later gaps are
  // not filled until the next mount.
  useEffect(() => {
    if (!opening) return;
    dispatch(changeBankFilter(opening));
    setOpening(undefined);
  }, [opening]);

  const { grade, subject, edition } = opening ?? shared;
  const ids = { gradeId: grade?.id, subjectId: subject?.id, editionId: edition?.id };
  const showFilter = () =>
    chooseGradeEditionSubject({
      ...ids,
      totalGradeIds: idsOf(own.grades),
      totalSubjectIds: idsOf(own.subjects),
      totalEditionIds: idsOf(own.editions),
      submit: ({ grade, subject, edition }) =>
        chooseGradeEditionSubject.hideThen(() => dispatch(changeBankFilter({ grade, subject, edition }))),
    });
  // The subject is left out of the label; with neither grade nor edition named, it reads 请选择.
  useHeaderButton(`${grade?.name ?? ''}${edition?.name ?? ''}` || '请选择', showFilter, more_menu);
  return ids;
}
