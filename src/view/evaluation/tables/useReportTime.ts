import { useState } from 'react';
import { getWeekOfTerm } from '@/api/evaluation/evalReports';
import { timeChips, TimeType, type ReportTime } from '@/domain/evaluation/reportTime';
import { localDate } from '@/domain/time/time';
import { useToday } from '@/platform/device/useToday';

/** The period of a teacher's report. Until one of its kind is chosen it is the newest, as soon as that is known. */
export function useReportTime(first: ReportTime = { timeType: TimeType.day, timeValue: 0 }) {
  const [{ timeType, timeValue }, choose] = useState(first);
  const weekOfTerm = getWeekOfTerm();
  const today = useToday();
  const chips = timeChips(timeType, Number(weekOfTerm.data) || 0, localDate(today));
  return {
    timeType,
    timeValue: timeValue || (chips[0]?.value ?? 0),
    chips,
    /** The reads without which there is no period of this kind. */
    awaited: chips.length === 0 ? [weekOfTerm] : [],
    chooseType: (chosen: TimeType) => chosen !== timeType && choose({ timeType: chosen, timeValue: 0 }),
    chooseValue: (chosen: number) => choose({ timeType, timeValue: chosen }),
  };
}

export type ReportTimeChoice = ReturnType<typeof useReportTime>;
