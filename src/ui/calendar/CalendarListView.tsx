/*
 * Shows a scrolling calendar whose rows are whole months. The months run from the latest to the
 * earliest in an inverted list, so that later ones still stand lower on the screen. Each month
 * wraps its title, weekday names and days into rows of seven cells, all of fixed height, which
 * lets the list compute any month's offset without measuring. The marks decide how days look, and
 * a press hands the day's string to the caller.
 */
import { useMemo } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { monthGrid, weeksPerMonth, type MarkedDates } from '@/domain/time/calendar';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

interface Days {
  markedDates: MarkedDates;
  onDayPress: (day: string) => void;
}

interface CalendarListViewProps extends Days {
  /** Months before and after the current one. */
  pastScrollRange: number;
  /**
   * Also the index of the current month: with 1 here and 2 past months the list holds the months
   * 1, 0, -1 and -2 from now, and opens at index 1.
   */
  futureScrollRange: number;
}

const monthNames = ['一月', '二月', '三月', '四月', '五月', '六月', '7月', '8月', '9月', '10月', '11月', '12月'];
/**
 * The days fill these columns by their place alone, so a month's grid has to begin on a Sunday.
 */
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六'];

const lineHeight = 42;
/**
 * The two extra lines are the title and the weekdays. Months with fewer weeks get the same height,
 * because offsets are the index times this number.
 */
const monthHeight = (weeksPerMonth + 2) * lineHeight;

/** Months one under another, opened at the current one. */
export function CalendarListView({ pastScrollRange, futureScrollRange, ...days }: CalendarListViewProps) {
  // From the last month back, and drawn upside down: a list that ends with the current month opens without a jump.
  const months = useMemo(
    () =>
      Array.from({ length: futureScrollRange + 1 + pastScrollRange }, (_, back) => monthGrid(futureScrollRange - back)),
    [pastScrollRange, futureScrollRange],
  );
  // The months stay the same array when a mark changes, so the marks are passed as `extraData`
  // too; without it the list would not draw its rows again.
  return (
    <FlatList
      inverted
      data={months}
      extraData={days.markedDates}
      keyExtractor={({ year, month }) => `${year}-${month}`}
      getItemLayout={(_, index) => ({ index, length: monthHeight, offset: index * monthHeight })}
      initialScrollIndex={futureScrollRange}
      initialNumToRender={2}
      windowSize={3}
      renderItem={({ item }) => <Month {...item} {...days} />}
    />
  );
}

const Month = ({ year, month, days, markedDates, onDayPress }: ReturnType<typeof monthGrid> & Days) => (
  <View style={styles.month}>
    <Text style={styles.title}>{`${monthNames[month]} ${year}`}</Text>
    {weekdays.map((name) => (
      <View key={name} style={styles.cell}>
        <Text style={styles.weekday}>{name}</Text>
      </View>
    ))}
    {days.map((day, place) => {
      // An empty place still takes up a cell, which keeps the days after it under their weekdays.
      if (!day) return <View key={place} style={styles.cell} />;
      // The mark is itself the name of a style below, so a new kind of mark needs a style of that
      // name.
      const mark = markedDates[day];
      return (
        <TouchableWithoutFeedback
          key={place}
          wait={0}
          accessibilityLabel={day}
          accessibilityState={{ selected: !!mark }}
          onPress={() => onDayPress(day)}
        >
          <View style={styles.cell}>
            <Text style={[styles.day, mark && styles[mark]]}>{Number(day.slice(-2))}</Text>
          </View>
        </TouchableWithoutFeedback>
      );
    })}
  </View>
);

/**
 * Seven cells of 14.28% make 99.96%; at 14.29% they would pass 100% and the seventh would wrap.
 */
const styles = StyleSheet.create({
  month: { ...column.form, height: monthHeight, paddingHorizontal: 12, flexDirection: 'row', flexWrap: 'wrap' },
  title: { width: '100%', lineHeight, fontSize: 16, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  cell: { width: '14.28%', height: lineHeight, alignItems: 'center', justifyContent: 'center' },
  weekday: { fontSize: 13, color: colors.hint },
  day: {
    width: 34,
    lineHeight: 34,
    borderRadius: 17,
    overflow: 'hidden',
    fontSize: 16,
    color: colors.text,
    textAlign: 'center',
  },
  inside: { color: colors.primary },
  end: { color: colors.white, backgroundColor: colors.primary },
});
