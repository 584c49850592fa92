import { useState } from 'react';
import type { SchoolWeek, WeekInfo } from '@/domain/evaluation/period';
import { isInSpan, noSpan, spanAfterTap, type TappedSpan } from '@/domain/evaluation/tappedSpan';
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

function spanOf(weekInfo: WeekInfo | undefined, weeks: SchoolWeek[]): TappedSpan {
  const first = weeks.find(({ beginTime }) => beginTime === weekInfo?.beginTime);
  const last = weeks.find(({ endTime }) => endTime === weekInfo?.endTime);
  return first && last ? { taps: [], ends: [first.week, last.week] } : noSpan;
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
  const [tapped, setTapped] = useState<TappedSpan>();
  const { yearIndex, semesterIndex, weeks, rows } = useTermChips(term, () => setTapped(noSpan));
  const span = tapped ?? spanOf(weekInfo, weeks);

  function handBack() {
    const chosen = weeks.filter(({ week }) => isInSpan(span, week)).sort((a, b) => a.week - b.week);
    const [first, last] = [chosen[0], chosen.at(-1)];
    if (!first || !last) return;
    const ends = { beginTime: first.beginTime, endTime: last.endTime, beginWeek: first.week, endWeek: last.week };
    submit(yearIndex, semesterIndex, { ...ends, weekData: noSmart ? chosen : [] });
  }
  const weekChips = weeks.map(({ week }) => ({
    name: `${week} 周`,
    isSelected: isInSpan(span, week),
    onPress: () => setTapped(spanAfterTap(span, week)),
  }));
  return <ChipSheet title={term.title} rows={[...rows, weekChips]} hide={hide} onConfirm={() => hideThen(handBack)} />;
}

export const chooseWeekSmartMult = defineSheet(chooseWeekSmartMultComponentName, ChooseWeekSmartMult);
