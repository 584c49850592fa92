/*
 * Shows one end of a date range as a pill that opens the date picker. The caller owns the date: it
 * comes in as `time`, and a new or cleared one goes back through `didChangeTime`.
 */
import { startOfDay } from '@/domain/time/dayRange';
import { formatDate } from '@/domain/time/time';
import { chooseDate } from '@/popup/choosers/ChooseDate';
import { Choice, Pill } from './Pill';

interface FilterTimeProps {
  time?: number;
  defalutName: string;
  pattern?: string;
  /** No day before today is offered. */
  needMin?: boolean;
  /** No date: it was cleared. */
  didChangeTime: (date?: Date) => void;
}

export function FilterTime({ time, defalutName, pattern = 'MM-dd', needMin, didChangeTime }: FilterTimeProps) {
  // Without a date the picker starts from now. The minimum is the start of today rather than this
  // moment, so today itself can still be chosen.
  const choose = () =>
    chooseDate({
      curDate: new Date(time ?? Date.now()),
      minimumDate: needMin ? new Date(startOfDay(Date.now())) : undefined,
      onChange: didChangeTime,
      // Calls without an argument, which is the sign for a cleared date.
      onClear: () => didChangeTime(),
    });
  return (
    <Pill onPress={choose}>
      <Choice name={defalutName} chosen={time === undefined ? undefined : formatDate(time, pattern)} />
    </Pill>
  );
}
