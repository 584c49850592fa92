/*
 * Hosts the two pages of the time report and puts the switch between them into the header. Screen
 * and switch share no props: both go by `timeSummaryIndex` in the store, 0 for the whole work and
 * 1 for single questions.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { View } from 'react-native';
import { useParams } from '@/nav/useParams';
import { changeTimeSummaryIndex } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { reportStyles } from '../reportStyles';
import { useOpensOnClass } from '../useReportClass';
import { TimeSummaryTitle } from './TimeSummaryTitle';
import { TimeSummaryWithTopic } from './TimeSummaryWithTopic';
import { TimeSummaryWithWhole } from './TimeSummaryWithWhole';

/** How long each student took: on the whole work, or on one question. */
export default function TimeSummary() {
  const work = useParams('TimeSummary');
  const isOpen = useOpensOnClass(work.classId);
  const index = useSelector(({ report }) => report.timeSummaryIndex);
  const navigation = useNavigation();
  // The store outlives the screen, so the index goes back to 0 on leaving; otherwise the next
  // visit would open on the page left last.
  useLayoutEffect(() => {
    navigation.setOptions({ headerTitle: () => <TimeSummaryTitle /> });
    return () => void dispatch(changeTimeSummaryIndex(0));
  }, [navigation]);
  return (
    isOpen && (
      <View style={reportStyles.page}>
        <TimeSummaryWithWhole work={work} isShown={index === 0} />
        <TimeSummaryWithTopic work={work} isShown={index === 1} />
      </View>
    )
  );
}
