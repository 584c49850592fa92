/*
 * Picks several terms across school years. One state is the year being looked at, the other the
 * terms chosen so far, so moving to another year loses no choice. A dot marks each year that has a
 * chosen term.
 */
import { useState } from 'react';
import type { SemesterChoice } from '@/domain/evaluation/period';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipSheet } from './ChipSheet';
import type { TermProps } from './useTermChips';

export const chooseSemsterMultComponentName = 'ChooseSemsterMult';

interface ChooseSemsterMultProps extends Omit<TermProps, 'semesterIndex'>, PopupProps {
  submit: (semesters: SemesterChoice[]) => void;
}

/** Terms of any school years, in the order in which they are tapped. */
export default function ChooseSemsterMult({
  title,
  yearData,
  yearIndex = 0,
  submit,
  hide,
  hideThen,
}: ChooseSemsterMultProps) {
  // Holds the year object itself, and the chips compare by reference. An empty yearData leaves it
  // undefined, and the row of terms is then empty.
  const [shown, show] = useState(yearData[yearIndex]);
  const [chosen, setChosen] = useState<SemesterChoice[]>([]);
  const years = yearData.map((year) => ({
    name: year.name,
    isSelected: year === shown,
    hasDot: chosen.some((term) => term.year === year.schoolYear),
    onPress: () => show(year),
  }));
  const terms = shown?.sememsters?.map(({ name, semester, beginTime, endTime }) => {
    const year = shown.schoolYear;
    // Year and semester together identify a term, as semester numbers can recur in each year. If
    // leaving this term out shortens the list, it was chosen. With A and B chosen, a tap on A
    // leaves B; a second tap gives B, A, so a term chosen again moves to the end.
    const others = chosen.filter((term) => term.year !== year || term.semester !== semester);
    const isSelected = others.length < chosen.length;
    const onPress = () => setChosen(isSelected ? others : [...chosen, { year, semester, beginTime, endTime, name }]);
    return { name, isSelected, onPress };
  });
  return (
    <ChipSheet title={title} rows={[years, terms ?? []]} hide={hide} onConfirm={() => hideThen(() => submit(chosen))} />
  );
}

export const chooseSemsterMult = defineSheet(chooseSemsterMultComponentName, ChooseSemsterMult);
