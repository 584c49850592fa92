/*
 * Offers the periods of the current kind as chips, keyed by kind so that a switch mounts a fresh
 * row.
 */
import { ChipRow } from '@/ui/chips/ChipRow';
import type { ReportTimeChoice } from './useReportTime';

export const TimeView = ({ time }: { time: ReportTimeChoice }) => (
  <ChipRow
    key={time.timeType}
    items={time.chips}
    isSelected={({ value }) => value === time.timeValue}
    onPress={({ value }) => time.chooseValue(value)}
  />
);
