/*
 * Tells the current week, the school years to choose from and the weeks of a term.
 */
import type { SchoolYear } from '@/domain/evaluation/period';
import { currentWeek, termBounds, weeksOf } from '../../rules/time/terms';
import { signedIn, type Endpoints } from '../endpoint';

/**
 * Semesters count from 1, so place 0 becomes semester 1.
 */
const terms = ['上学期', '下学期'].map((name, place) => ({ name, semester: place + 1 }));

const schoolYears = (): SchoolYear[] =>
  [0, 1, 2].map((back) => {
    // The current year comes first: if it is 2024, the names run from 2024-2025 back to 2022-2023.
    const schoolYear = currentWeek().schoolYear - back;
    const sememsters = terms.map((term) => ({ ...term, ...termBounds(schoolYear, term.semester) }));
    return { name: `${schoolYear}-${schoolYear + 1}学年`, schoolYear, sememsters };
  });

/**
 * For a semester other than 1 or 2 `getWeeks` answers an empty list, not a refusal.
 */
export const calendar: Endpoints = {
  '/xqdb/evalReport/getWeekOfTerm': signedIn(() => currentWeek().week),
  '/xqdb/reportTool/getSchoolYears': signedIn(schoolYears),
  '/xqdb/reportTool/getWeeks': signedIn<{ schoolYear?: number; semester?: number }>(({ schoolYear, semester }) =>
    [1, 2].includes(Number(semester)) ? weeksOf(Number(schoolYear), Number(semester)) : [],
  ),
};
