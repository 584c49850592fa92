/*
 * Lists one teacher's records of the kind given by the route and opens each for a spot check.
 * Arriving here also reports the viewing, by the id of the teacher's summary. An open course leads
 * to the list of its listeners in CheckEvaluation, while a record of another kind has its pages
 * loaded and goes straight to EvaluationStrokes.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAddOrUpdateUserCheckOcMutation } from '@/api/research/summaries';
import { gradeAndSubject, RecordKind, type OpenCourse } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { RecordCard } from '@/view/smart_teaching/cards/RecordCard';
import { RecordList } from '@/view/smart_teaching/lists/RecordList';
import { withRecordPages } from '@/view/smart_teaching/pages/openRecordPages';
import { useSharedRecords } from './useSharedRecords';

/** One teacher's records of one kind; opening them counts as having viewed them. */
export default function PublicClass() {
  const { name, type, userId, organId, userCheckOcDomain } = useParams('PublicClass');
  useNavHeader(name);
  const userOcSumId = userCheckOcDomain?.userOcSumId;
  // Keyed on the id alone, so the renders that follow as the list loads do not report the viewing
  // again.
  useEffect(() => useAddOrUpdateUserCheckOcMutation.start({ userOcSumId }), [userOcSumId]);
  const records = useSharedRecords({ userId, organId, type, queryAppends: ['userPassCheckOc'] });

  function check(item: OpenCourse, courseIndex: number) {
    if (type === RecordKind.course) return navigate('CheckEvaluation', { item });
    // The list goes along with the index, so courseIndex must be the item's position in
    // records.list. From index 2, the next screen steps back to the record at 1 and on to the one
    // at 3.
    withRecordPages(item, (data) =>
      navigate('EvaluationStrokes', { item, data, type, courseList: records.list, courseIndex }),
    );
  }
  const card = (item: OpenCourse, index: number) => (
    <View style={styles.block} role="listitem">
      <RecordCard item={item} isManagement />
      <View style={styles.bar}>
        <Tag tone="green" text={gradeAndSubject(item)} />
        <SmallButton title="抽查评价" onPress={() => check(item, index)} containStyle={styles.button} />
      </View>
    </View>
  );
  return <RecordList query={records} card={card} emptyTitle="暂无内容" />;
}

const styles = StyleSheet.create({
  block: { borderRadius: 12, backgroundColor: colors.white },
  bar: {
    height: 52,
    marginHorizontal: 16,
    borderTopWidth: 1,
    borderColor: colors.line,
    flexDirection: 'row',
    alignItems: 'center',
  },
  button: { marginLeft: 'auto' },
});
