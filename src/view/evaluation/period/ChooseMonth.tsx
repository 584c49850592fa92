/*
 * Picks a calendar year and a span of months in it. The two rows are rebuilt from the year and the
 * span on each render, and each tap on a month goes through spanAfterTap. On confirming, the year
 * and the two ends of the span go back to the opener.
 */
import { useState } from 'react';
import { begunMonths, type MonthSpan } from '@/domain/evaluation/period';
import { isInSpan, noSpan, spanAfterTap } from '@/domain/evaluation/tappedSpan';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipSheet } from './ChipSheet';

export const chooseMonthSmartMultComponentName = 'ChooseMonthSmartMult';

interface ChooseMonthProps extends PopupProps {
  title?: string;
  natureYear: number;
  submit: (year: number, span: MonthSpan) => void;
}

/** A span of months within one of the last four years. */
export default function ChooseMonth({ title, natureYear, submit, hide, hideThen }: ChooseMonthProps) {
  const [year, setYear] = useState(natureYear);
  const [span, setSpan] = useState(noSpan);
  // Counts back from the current year: 2030 gives 2030, 2029, 2028 and 2027. A natureYear older
  // than these leaves no year chip selected.
  const years = [0, 1, 2, 3].map((back) => new Date().getFullYear() - back);
  const rows = [
    years.map((each) => ({ name: String(each), isSelected: each === year, onPress: () => setYear(each) })),
    begunMonths(year).map((month) => ({
      name: `${month}月`,
      isSelected: isInSpan(span, month),
      onPress: () => setSpan(spanAfterTap(span, month)),
    })),
  ];
  // The ends can be missing, and then nothing is submitted. The first end is taken as the lower
  // month without sorting, so the order set by the span matters here.
  const handBack = () => span.ends && submit(year, { minMonth: span.ends[0], maxMonth: span.ends[1] });
  return (
    <ChipSheet
      title={title}
      rows={rows}
      hide={hide}
      enabled={span.taps.length > 0}
      onConfirm={() => hideThen(handBack)}
    />
  );
}

export const chooseMonth = defineSheet(chooseMonthSmartMultComponentName, ChooseMonth);
