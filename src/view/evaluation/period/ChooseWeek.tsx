/*
 * Picks a term by year and semester, and one of its weeks unless those are hidden. useTermChips
 * keeps the two indexes and reads the weeks, while this sheet keeps the week's number. Confirming
 * hands back the indexes and the week.
 */
import { useState } from 'react';
import type { SchoolWeek } from '@/domain/evaluation/period';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipSheet } from './ChipSheet';
import { useTermChips, type TermProps } from './useTermChips';

export const chooseWeekListComponentName = 'ChooseWeekList';

interface ChooseWeekProps extends TermProps, PopupProps {
  weekInfo?: Pick<SchoolWeek, 'week'>;
  hideWeek?: boolean;
  submit: (yearIndex: number, semesterIndex: number, week?: SchoolWeek) => void;
}

/** A term, and unless they are hidden one of its weeks. */
export default function ChooseWeek({ weekInfo, hideWeek, submit, hide, hideThen, ...term }: ChooseWeekProps) {
  // Keeps the number, not the week object, so that it can be looked up in the list of another
  // term.
  const [number, setNumber] = useState(weekInfo?.week);
  // Only a tap on a year forgets the week; after a change of term the same number is looked up
  // again.
  const { yearIndex, semesterIndex, weeks, query, rows } = useTermChips(
    term,
    (part) => part === 'year' && setNumber(undefined),
  );
  // Falls back to the first week: 18 kept from a longer term selects the first one in a term of 16
  // weeks. It is undefined while no weeks are there.
  const chosen = weeks.find(({ week }) => week === number) ?? weeks[0];
  const weekChips = weeks.map(({ week }) => ({
    name: `${week} 周`,
    isSelected: week === chosen?.week,
    onPress: () => setNumber(week),
  }));
  return (
    <ChipSheet
      title={term.title}
      rows={hideWeek ? rows : [...rows, weekChips]}
      query={query}
      hide={hide}
      onConfirm={() => hideThen(() => submit(yearIndex, semesterIndex, chosen))}
    />
  );
}

export const chooseWeek = defineSheet(chooseWeekListComponentName, ChooseWeek);
