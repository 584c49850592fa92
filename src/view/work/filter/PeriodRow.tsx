/*
 * Offers the named periods as chips in one row and adds two day fields while the custom period is
 * chosen. It keeps no state: taps and picked days go out through the callbacks, and the marked
 * chip changes only when the owner passes back a new `period`.
 */
import { StyleSheet, View } from 'react-native';
import { customPeriod, periodNames, type Period } from '@/domain/time/periods';
import { RowTime } from '@/popup/rows/RowTime';
import { colors } from '@/ui/colors';
import { FilterChip } from './FilterChip';
import { filterStyles } from './filterStyles';

interface PeriodRowProps {
  /**
   * `timeIndex` is a place in periodNames; when it equals customPeriod, the day fields show.
   */
  period: Period & { timeIndex: number };
  /**
   * Gets the place of the tapped chip, also when that one is marked already.
   */
  onIndex: (timeIndex: number) => void;
  /** Of the custom period; days are "yyyy-MM-dd". */
  onBegin: (day: string) => void;
  onEnd: (day: string) => void;
}

/** This week, last week, this month, or two days of one's own. */
export const PeriodRow = ({ period, onIndex, onBegin, onEnd }: PeriodRowProps) => (
  <>
    <View style={filterStyles.grid}>
      {periodNames.map((name, index) => (
        <FilterChip
          key={name}
          name={name}
          rowCount={periodNames.length}
          isSelected={index === period.timeIndex}
          onPress={() => onIndex(index)}
        />
      ))}
    </View>
    {period.timeIndex === customPeriod && (
      <View style={styles.days}>
        <RowTime time={period.beginTime} didChangeTime={onBegin} />
        <View style={styles.dash} />
        <RowTime time={period.endTime} didChangeTime={onEnd} />
      </View>
    )}
  </>
);

/**
 * The days may wrap, so on a narrow screen the second field moves to the next line instead of
 * being cut off.
 */
const styles = StyleSheet.create({
  days: {
    paddingHorizontal: 12,
    paddingVertical: 6,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 6,
  },
  dash: { width: 10, height: 1, backgroundColor: colors.hint },
});
