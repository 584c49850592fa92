/*
 * Lists the records that belong to one open course, one row for each listener, under a line of
 * totals. useSharedRecords fetches them by the course's id and organ and also puts them into the
 * store, and the totals are worked out from the same list. In a row, one cell opens the listener's
 * scoring table, while the other loads the pages of the record and goes on to EvaluationStrokes.
 * There useReview finds its fresh copy of the record in the stored list.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Classify } from '@/domain/research/appraisal';
import { givenScore, ownerName, type OpenCourse } from '@/domain/research/openCourse';
import { listenersFigures } from '@/domain/research/summaries';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right_blue } from '@/ui/images';
import { documentIcon } from '@/ui/images/documents';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { TableLine } from '@/ui/tables/TableLine';
import { showScoringTable } from '@/view/smart_teaching/appraisal/ScoringTableManager';
import { withRecordPages } from '@/view/smart_teaching/pages/openRecordPages';
import { useSharedRecords } from './useSharedRecords';

const Cell = ({ label, onPress, children }: { label: string; onPress: () => void; children: ReactNode }) => (
  <TouchableWithoutFeedback accessibilityLabel={label} onPress={onPress}>
    <View style={styles.cell}>{children}</View>
  </TouchableWithoutFeedback>
);

function Listener({ item, courseId, isGrey }: { item: OpenCourse; courseId: string; isGrey: boolean }) {
  const name = ownerName(item);
  // The table is looked up by the course's id and not by item.id, since item is the listener's own
  // record. The listener is passed as the appraiser, because it is that person's scoring of the
  // course which is wanted.
  const showScores = () =>
    showScoringTable({
      openCourseId: courseId,
      appraiserId: item.userId,
      classify: Classify.listener,
      organId: item.organId,
    });
  // No type, courseList or courseIndex goes along, so the next screen has no neighbours to step
  // to, and it shows its quality button because an undefined type is not a meeting.
  const check = () => withRecordPages(item, (data) => navigate('EvaluationStrokes', { item, data }));
  // In the score cell a level goes before a score: an empty or absent ocLevel falls through to
  // givenScore.
  const cells = [
    name,
    <Cell key="score" label={`${name}的评分表`} onPress={showScores}>
      <Text style={styles.score}>{item.ocLevel || givenScore(item, item.ocScore)}</Text>
      <Image source={documentIcon('.xls')} resizeMode="contain" style={styles.icon} />
    </Cell>,
    <Cell key="check" label={`抽查评价${name}`} onPress={check}>
      <Image source={arrow_right_blue} resizeMode="contain" style={styles.icon} />
    </Cell>,
  ];
  return <TableLine cells={cells} isShaded={isGrey} style={styles.row} />;
}

/** Who listened to an open course, and what each gave it. */
export default function CheckEvaluation() {
  const { item: course } = useParams('CheckEvaluation');
  useNavHeader(course.name);
  const query = useSharedRecords({ openCourseId: course.id, organId: course.organId });
  const { listeners, scored, average } = listenersFigures(query.list);
  // The totals and the column heads are kept while loading, and disappear if the loading ends
  // without listeners.
  return (
    <View style={styles.screen}>
      {(query.isLoading || listeners > 0) && (
        <>
          <TableLine
            style={styles.row}
            cells={[`听课老师共 ${listeners} 人`, `已打分人数 ${scored} 人`, `平均得分 ${average}`]}
          />
          <TableLine style={styles.row} cells={['听课老师', '评分', '抽查评价']} isHead isShaded />
        </>
      )}
      <PagedList
        query={query}
        renderItem={({ item, index }) => <Listener item={item} courseId={course.id} isGrey={index % 2 === 1} />}
      />
    </View>
  );
}

/**
 * The cell repeats the row's height of 48, so that the touch area fills the row and not just the
 * text and icon.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  row: { ...column.list, height: 48 },
  cell: { width: '100%', height: 48, gap: 6, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  score: { fontSize: 16, color: colors.danger },
  icon: { width: 16, height: 16 },
});
