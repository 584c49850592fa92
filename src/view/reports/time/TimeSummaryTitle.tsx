/*
 * Switches the time report between its two pages through the store, because the navigator draws it
 * in the header, outside the screen that holds the pages.
 */
import { StyleSheet } from 'react-native';
import { changeTimeSummaryIndex } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { Segments } from '@/ui/chips/Segments';

export function TimeSummaryTitle() {
  const index = useSelector(({ report }) => report.timeSummaryIndex);
  const choose = (page: number) => dispatch(changeTimeSummaryIndex(page));
  return (
    <Segments titles={['整份查看', '按题查看']} index={index} onPress={choose} restTime={500} style={styles.switch} />
  );
}

const styles = StyleSheet.create({ switch: { width: 190 } });
