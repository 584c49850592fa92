/*
 * Picks a span of weeks within one term and hands it back as a WeekInfo with the indexes of year
 * and semester. useTermChips supplies the rows and the weeks; the span comes from the taps or,
 * before the first one, from the weekInfo passed in.
 */
import { useState } from 'react';
import type { WeekInfo } from '@/domain/evaluation/period';
import { isInSpan, noSpan, spanAfterTap, type TappedSpan } from '@/domain/evaluation/tappedSpan';
import { spanOfWeekInfo, weekInfoOfSpan } from '@/domain/evaluation/weekSpan';
import { defineSheet, type PopupProps } from '@/popup/define';
import { ChipSheet } from './ChipSheet';
import { useTermChips, type TermProps } from './useTermChips';

export const chooseWeekSmartMultComponentName = 'ChooseWeekSmartMult';

interface ChooseWeekSmartMultProps extends TermProps, PopupProps {
  weekInfo?: WeekInfo;
  /** The result lists its weeks. */
  noSmart?: boolean;
  submit: (yearIndex: number, semesterIndex: number, weekInfo: WeekInfo) => void;
}

/** A span of weeks within one term. */
export default function ChooseWeekSmartMult({
  weekInfo,
  noSmart,
  submit,
  hide,
  hideThen,
  ...term
}: ChooseWeekSmartMultProps) {
  // Undefined means untouched, which is not the same as noSpan. A tap on a year or term sets
  // noSpan, since falling back to undefined would bring the old weekInfo back in the new term.
  const [tapped, setTapped] = useState<TappedSpan>();
  const { yearIndex, semesterIndex, weeks, query, rows } = useTermChips(term, () => setTapped(noSpan));
  // Worked out on each render, so the earlier choice appears as soon as the weeks have been read.
  const span = tapped ?? spanOfWeekInfo(weekInfo, weeks);

  // If the span yields no WeekInfo, nothing is submitted. Without noSmart the list of weeks is
  // emptied before it is handed back.
  function handBack() {
    const chosen = weekInfoOfSpan(span, weeks);
    if (chosen) submit(yearIndex, semesterIndex, noSmart ? chosen : { ...chosen, weekData: [] });
  }
  const weekChips = weeks.map(({ week }) => ({
    name: `${week} 周`,
    isSelected: isInSpan(span, week),
    // Starts from the span on display, so the first tap builds on the earlier choice.
    onPress: () => setTapped(spanAfterTap(span, week)),
  }));
  return (
    <ChipSheet
      title={term.title}
      rows={[...rows, weekChips]}
      query={query}
      hide={hide}
      onConfirm={() => hideThen(handBack)}
    />
  );
}

export const chooseWeekSmartMult = defineSheet(chooseWeekSmartMultComponentName, ChooseWeekSmartMult);
