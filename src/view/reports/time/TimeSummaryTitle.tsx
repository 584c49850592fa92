import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { changeTimeSummaryIndex } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { Segments } from '../Segments';

const restMs = 500;

export function TimeSummaryTitle() {
  const index = useSelector(({ report }) => report.timeSummaryIndex);
  const lastChange = useRef(0);
  useEffect(() => void (lastChange.current = Date.now()), []);
  function choose(page: number) {
    if (Date.now() - lastChange.current <= restMs) return;
    lastChange.current = Date.now();
    dispatch(changeTimeSummaryIndex(page));
  }
  return <Segments titles={['整份查看', '按题查看']} index={index} onPress={choose} style={styles.switch} />;
}

const styles = StyleSheet.create({ switch: { width: 190, backgroundColor: colors.disabled } });
