/*
 * Keeps the chosen year and semester as indexes, builds the two rows of chips for them and reads
 * the weeks of that term. The week sheets add a row of weeks and use onChange to drop choices that
 * no longer fit.
 */
import { useState } from 'react';
import { useQueryWeeks } from '@/api/evaluation/studentReports';
import { termOf, type SchoolYear } from '@/domain/evaluation/period';
import type { Chip } from './ChipSheet';

export interface TermProps {
  title?: string;
  yearData: SchoolYear[];
  yearIndex?: number;
  semesterIndex?: number;
}

/** The rows of years and of their terms, and the weeks of the chosen term. */
export function useTermChips(props: TermProps, onChange: (part: 'year' | 'term') => void) {
  const { yearData } = props;
  // The props only give the starting index; later changes to them are not followed.
  const [yearIndex, setYear] = useState(props.yearIndex ?? 0);
  const [keptIndex, setSemester] = useState(props.semesterIndex ?? 0);
  const year = yearData[yearIndex];
  const terms = year?.sememsters ?? [];
  // A year with fewer terms falls back to its first: a kept 1 becomes 0 where there is one term.
  // The kept index is not overwritten, so returning to a year with two terms selects 1 again.
  const semesterIndex = keptIndex < terms.length ? keptIndex : 0;
  const semester = termOf(yearData, { yearIndex, semesterIndex })?.semester;
  const query = useQueryWeeks({ schoolYear: year?.schoolYear, semester });

  const chips = (part: 'year' | 'term', all: { name: string }[], chosen: number, choose: (index: number) => void) =>
    all.map<Chip>(({ name }, index) => ({
      name,
      isSelected: index === chosen,
      // Also reports a tap on the chip that is already selected, so in ChooseWeekSmartMult such a
      // tap clears the span.
      onPress() {
        choose(index);
        onChange(part);
      },
    }));
  const rows = [chips('year', yearData, yearIndex, setYear), chips('term', terms, semesterIndex, setSemester)];
  return { yearIndex, semesterIndex, weeks: query.list, query, rows };
}
