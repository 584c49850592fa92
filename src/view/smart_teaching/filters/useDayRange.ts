import { useState } from 'react';
import { endOfDay, isReversed, startOfDay, type DayRange } from '@/domain/time/dayRange';
import { Toast } from '@/popup/Toast';

/** The first and the last day of a filter; no date takes a bound away. */
export function useDayRange(start: DayRange | (() => DayRange) = {}) {
  const [range, setRange] = useState(start);
  function change(bound: DayRange, refusal: string) {
    if (isReversed({ ...range, ...bound })) Toast.error(refusal);
    else setRange({ ...range, ...bound });
  }
  return {
    range,
    setBegin: (date?: Date) => change({ beginTime: date && startOfDay(date) }, '开始时间不能晚于结束时间'),
    setEnd: (date?: Date) => change({ endTime: date && endOfDay(date) }, '结束时间不能早于开始时间'),
  };
}

export type Days = ReturnType<typeof useDayRange>;
