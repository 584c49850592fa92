/*
 * Lets the user tap a span of days in a calendar of past months and hands it over on saving. The
 * range and its marks live in one state, which each tap replaces as a whole. Saving closes the
 * sheet first and then calls `submit`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { dayText, endMarks, monthSoFar, rangeAfterTap, rangeMarks, type DateRange } from '@/domain/time/calendar';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SaveBar } from '@/popup/sheets/SaveBar';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { CalendarListView } from '@/ui/calendar/CalendarListView';

export const chooseCalendarComponentName = 'ChooseCalendar';

interface ChooseCalendarProps extends PopupProps, Partial<DateRange> {
  /** Gets the days once the sheet has closed. */
  submit: (range: DateRange) => void;
}

/**
 * Derives the marks from the range at the same moment, so that the two can't drift apart.
 */
const marked = (range: DateRange, marksOf = rangeMarks) => ({ range, marks: marksOf(range) });

/** A span of days out of the last year. Where none is chosen whole, this month so far stands for it. */
export default function ChooseCalendar({ startDate, endDate, submit, hide, hideThen }: ChooseCalendarProps) {
  // Needs both days: a start without an end is ignored. The month so far gets `endMarks`, and a
  // tap changes over to `rangeMarks`.
  const [{ range, marks }, setChoice] = useState(() =>
    startDate && endDate
      ? marked({ startDate: dayText(startDate), endDate: dayText(endDate) })
      : marked(monthSoFar(), endMarks),
  );
  // A range still without its end is not handed out; the month so far goes in its place.
  const save = () => hideThen(() => submit(range.endDate ? range : monthSoFar()));
  return (
    <SheetFrame hide={hide} header={<SaveBar name="选择日期" cancel={hide} save={save} />} style={styles.sheet}>
      <CalendarListView
        pastScrollRange={12}
        futureScrollRange={0}
        markedDates={marks}
        onDayPress={(day) => setChoice((old) => marked(rangeAfterTap(old.range, day)))}
      />
    </SheetFrame>
  );
}

export const chooseCalendar = defineSheet(chooseCalendarComponentName, ChooseCalendar);

const styles = StyleSheet.create({ sheet: { height: 536 } });
