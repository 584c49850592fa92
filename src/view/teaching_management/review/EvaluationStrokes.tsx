/*
 * Shows a manager the pages of one record, with buttons to mark it as of quality and to appraise
 * it. The record, its pages and the list of its neighbours arrive as route params, while useReview
 * adds the fresher copy, the readiness and the two actions. Stepping to a neighbour changes no
 * state here: it loads that record's pages and replaces the route with new params. A record
 * without pages gets an empty notice in place of the pager and buttons.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import {
  isAppraisedByManager,
  isArchived,
  managersResult,
  ownerName,
  RecordKind,
  type OpenCourse,
  type RecordPage,
} from '@/domain/research/openCourse';
import { replaceRoute } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { score_line } from '@/ui/images/teaching';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { withRecordPages } from '@/view/smart_teaching/pages/openRecordPages';
import { shareRecordPages } from '@/view/smart_teaching/pages/shareRecordPages';
import { LessonTabs, StrokesPager, usePageIndex } from '@/view/smart_teaching/pages/StrokesPager';
import { useReview } from './useReview';

/**
 * The double negation turns 0 or an empty string into false, which draws nothing. Without it the
 * && would yield the value itself, and React Native fails on a bare 0 outside a Text.
 */
const ScoreView = ({ score }: { score?: string | number }) =>
  !!score && (
    <View style={styles.scoreBox}>
      <Text style={styles.label}>{score}</Text>
      <Image source={score_line} tintColor={colors.white} style={styles.underline} />
    </View>
  );

const AppraisalButton = ({
  record,
  enabled,
  onPress,
}: {
  record: OpenCourse;
  enabled: boolean;
  onPress: () => void;
}) => (
  <TouchableWithoutFeedback disabled={!enabled} onPress={onPress}>
    <View style={[styles.full, styles.appraisal, !enabled && styles.off]}>
      <Text style={styles.label}>{isAppraisedByManager(record) ? '修改评价' : '去评价'}</Text>
      <ScoreView score={managersResult(record)} />
    </View>
  </TouchableWithoutFeedback>
);

/** A manager's look at the pages of a record. */
export default function EvaluationStrokes() {
  const { item, data, type, courseList, courseIndex = 0 } = useParams('EvaluationStrokes');
  // item is the record as the route brought it, while record may be swapped for a newer copy from
  // the shared list. What can change through a review, such as the button's label and the score,
  // must therefore be read from record.
  const { record, isReady, isQuality, toggleQuality, appraise } = useReview(item);
  const tabName = useSelector(({ smart }) => smart.tabName);
  const [index, setIndex] = usePageIndex(data.length);
  const atEnd = usePageEnd();
  useNavHeader(ownerName(item) + item.name, undefined, 12);
  const navigation = useNavigation();
  // At the usual size, twelve characters run into the button on a phone.
  useLayoutEffect(() => navigation.setOptions({ headerTitleStyle: styles.title }), [navigation]);
  useHeaderButton('分享笔迹', () => (data.length > 0 ? shareRecordPages(record, data) : Toast.error('暂无笔迹数据')));

  // Returns a handler, or undefined where the list has no such place. With three records and
  // courseIndex 0, onPrevious looks up -1 and is undefined, while onNext looks up 1 and is a
  // function; at courseIndex 2, place 3 is missing and onNext is undefined.
  function stepTo(place: number) {
    const next = courseList?.[place];
    // The same list and type are handed on together with the new place, so that the next screen
    // counts its own neighbours from there.
    const show = (pages: RecordPage[]) =>
      replaceRoute('EvaluationStrokes', { item: next!, data: pages, type, courseList, courseIndex: place });
    // The neighbour's pages are fetched only on a press, and show runs once they are handed over.
    // The assertion on next inside show holds because the handler exists only when next does.
    return next && (() => withRecordPages(next, show));
  }
  const steps = { onPrevious: stepTo(courseIndex - 1), onNext: stepTo(courseIndex + 1) };
  // This return must stay below all the hooks, since React needs the same hooks in the same order
  // at each render. The tabs are drawn here too, so that a record without pages does not stop the
  // manager from stepping on.
  if (data.length === 0)
    return (
      <View style={styles.full}>
        <EmptyComponent title={`暂无${tabName}记录`} />
        <LessonTabs {...steps} />
      </View>
    );
  // Both buttons wait for isReady, before which the manager's level is unknown. An archived record
  // also blocks the appraisal but not the quality button, and a meeting has no quality button at
  // all.
  return (
    <View style={styles.full}>
      <StrokesPager data={data} index={index} indexChange={setIndex} studentId={item.userId} {...steps} />
      <View style={[atEnd, styles.buttons]}>
        {type !== RecordKind.meeting && (
          <Button
            title={isQuality ? '取消优质' : '设为优质'}
            enabled={isReady}
            onPress={toggleQuality}
            containStyle={styles.full}
          />
        )}
        <AppraisalButton record={record} enabled={isReady && !isArchived(record)} onPress={appraise} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  title: { fontSize: 15, fontWeight: '500' },
  buttons: { gap: 12, flexDirection: 'row' },
  appraisal: {
    height: 42,
    gap: 8,
    borderRadius: 21,
    backgroundColor: colors.primary,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  off: { backgroundColor: colors.placeholder },
  label: { fontSize: 18, color: colors.white },
  scoreBox: { alignItems: 'center' },
  underline: { width: 21, height: 3 },
});
