/*
 * Keeps a report's period in one state and offers what is needed to change it. Each mode has a
 * sheet whose submit merges only its own part, so the choices made in other modes survive a
 * switch. The result is spread into PeriodChooser, while the screens turn period and years into
 * the bounds of their queries.
 */
import { useState } from 'react';
import { useQuerySchoolYears } from '@/api/evaluation/studentReports';
import { firstPeriod, PeriodMode, type ReportPeriod } from '@/domain/evaluation/period';
import { chooseCalendar } from '@/popup/choosers/ChooseCalendar';
import { chooseMonth } from './ChooseMonth';
import { chooseSemsterMult } from './ChooseSemsterMult';
import { chooseWeek } from './ChooseWeek';
import { chooseWeekSmartMult } from './ChooseWeekSmartMult';

/** The period of a student's report. With `isSeries` the weeks are listed, and several terms can be chosen. */
export function useReportPeriod({ isSeries = false } = {}) {
  const schoolYears = useQuerySchoolYears();
  const yearData = schoolYears.list;
  // Set up on the first render only, so a later change of isSeries would not alter semesters.
  const [period, setPeriod] = useState<ReportPeriod>(() => ({
    ...firstPeriod(),
    semesters: isSeries ? [] : undefined,
  }));
  // Merges into the latest state rather than the one seen at render, as a sheet submits long after
  // the render that opened it.
  const change = (changed: Partial<ReportPeriod>) => setPeriod((old) => ({ ...old, ...changed }));
  const { yearIndex, semesterIndex, weekInfo, weekTerm, natureYear } = period;
  const term = { yearData, yearIndex, semesterIndex };

  const sheets = {
    [PeriodMode.days]: () => chooseCalendar({ submit: (range) => change({ range }) }),
    // weekTerm is spread last so that the sheet reopens in the term its weeks belong to. If the
    // weeks were chosen at indexes 0 and 1 and the term mode has since moved to 1 and 0, it still
    // opens at 0 and 1.
    [PeriodMode.weeks]: () =>
      chooseWeekSmartMult({
        ...term,
        ...weekTerm,
        weekInfo,
        noSmart: isSeries,
        submit(yearIndex, semesterIndex, weekInfo) {
          // The indexes are stored twice, as the current term and as that of the weeks, because
          // the term mode later changes only the former.
          const weekTerm = { yearIndex, semesterIndex };
          change({ ...weekTerm, weekTerm, weekInfo });
        },
      }),
    [PeriodMode.months]: () =>
      chooseMonth({ natureYear, submit: (natureYear, monthSpan) => change({ natureYear, monthSpan }) }),
    // In the single case the week chips are hidden, and the week that ChooseWeek passes as third
    // argument is ignored.
    [PeriodMode.term]: () =>
      isSeries
        ? chooseSemsterMult({ yearData, yearIndex, submit: (semesters) => change({ semesters }) })
        : chooseWeek({
            ...term,
            hideWeek: true,
            submit: (yearIndex, semesterIndex) => change({ yearIndex, semesterIndex }),
          }),
  };
  // Days and months come from the calendar and need no school years, so their pill is never held
  // back by that read.
  const needsYears = period.mode === PeriodMode.weeks || period.mode === PeriodMode.term;
  return {
    period,
    /** The reads without which nothing can be chosen in this mode. */
    awaited: needsYears && !schoolYears.data ? [schoolYears] : [],
    years: yearData,
    chooseMode: (mode: PeriodMode) => change({ mode }),
    openSheet: sheets[period.mode],
  };
}
