/*
 * Lists the questions of a work and starts a recording on the chosen one. The sections from the
 * query are flattened into `rows`, which feed the list, the text sent along by `record` and the
 * questions handed over by `extend`. Two routes share this screen, and the name of the route
 * decides which content is shown and whether the list can grow.
 */
import { useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useQueryAppQbts } from '@/api/works/appQuestions';
import type { LessonQuestion } from '@/domain/lessons/microLesson';
import { mayRecord, questionsAmong, textWithStem } from '@/domain/lessons/questionRows';
import { flattenSections } from '@/domain/works/sections';
import { navigate, replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { QuestionRow } from './QuestionRow';

/** The questions of a work, to record a lesson on one. As `SubjectListV2` it is a list made in the app, which can grow. */
export default function SubjectList() {
  const { qbId, isQbOrQbr, periodId, classId, workItem } = useParams('SubjectList');
  const isOwnList = useRoute().name === 'SubjectListV2';
  const work = { qbId, isQbOrQbr, periodId };
  const query = useQueryAppQbts({ ...work, classId, queryAppends: ['qbrPhoto', 'isModel', 'microLesson'] });
  // Until the data arrives `detailList` is undefined, and `flattenSections` must still give an
  // array, since `map` runs on it below.
  const rows: LessonQuestion[] = flattenSections(query.data?.detailList);

  const list = useRef<FlatList<LessonQuestion>>(null);
  // One string stands for the questions and their order: ids 3, 7 and 9 give "3,7,9". A refetch
  // with the same ids leaves it equal, so the effect below does not throw the reader back to the
  // top.
  const questionIds = rows.map(({ id }) => id).join();
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [questionIds]);

  function record(question: LessonQuestion) {
    // A question that has reached its limit gets a message and no navigation.
    if (!mayRecord(question)) return Toast.error('录制次数已达上限');
    // Outside an own list the text is built by `textWithStem`, which needs all rows besides the
    // question itself. Missing `perfectSfses` or `misexplainSfses` are passed as empty lists.
    navigate('MovieRecord', {
      ...work,
      workItem,
      topicId: question.topicId,
      pageId: question.pageId,
      qbTypeId: question.id,
      perfectList: question.perfectSfses ?? [],
      errorList: question.misexplainSfses ?? [],
      showQbtContent: isOwnList ? question.showQbtContent : textWithStem(question, rows),
      zoomScalePhoneTopic: question.zoomScalePhoneTopic,
    });
  }
  // The present questions travel as `oldList`, and the route is replaced, not stacked on this one.
  const extend = () => replaceRoute('MovieRecordSingleV2', { qbId, oldList: questionsAmong(rows) });

  return (
    <View style={styles.screen}>
      <FlatList
        ref={list}
        data={rows}
        renderItem={({ item }) => (
          <QuestionRow
            row={item}
            html={(!isOwnList && item.topicContent) || item.showQbtContent}
            record={() => record(item)}
          />
        )}
        ListEmptyComponent={<ListState query={query} empty={null} />}
        contentContainerStyle={[column.list, styles.content]}
      />
      {isOwnList && query.data && <CreateButton title="新增" onPress={extend} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  content: { paddingRight: 16, paddingBottom: 30 },
});
