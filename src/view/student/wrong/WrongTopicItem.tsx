/*
 * Draws one wrong question and, below it, its score bar with the similar questions. Presses go to
 * the stu_wrong slice, and the row reads back from there whether it is ticked or unfolded, so it
 * holds no state of its own. Together with memo, the narrow selectors let a tick redraw just the
 * row it belongs to.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WrongQuestion } from '@/domain/student/wrongBook';
import { previewOneTopic } from '@/service/topics/PreviewOneTopic';
import { ScoreItem } from '@/service/topics/ScoreItem';
import { TopicItem } from '@/service/topics/TopicItem';
import { Choice } from '@/store/slices/questionFilter';
import { changeSelectIds, changeSelectMatchData } from '@/store/slices/stuWrong';
import { dispatch, useSelector } from '@/store/store';
import { useColumnWidth } from '@/ui/layout/column';

const countText = ({ qbtErrorCount }: WrongQuestion) => `错 ${qbtErrorCount ?? 0} 人`;

/** A wrong question with its bar and its similar questions. */
export const WrongTopicItem = memo(function WrongTopicItem({ item }: { item: WrongQuestion }) {
  // Ticks and unfolding are kept under id, but the count of picked similar questions under
  // topicId; the two must not be swapped.
  const { id, topicId, gradeId, subjectId } = item;
  const maxWidth = useColumnWidth('list');
  // Ticking and unfolding share one action, and the type decides which list of ids it changes. The
  // picked similar questions are read whole, so a pick among them renders the other mounted rows
  // too.
  const toggle = (type: Choice) => () => dispatch(changeSelectIds({ type, selectId: id }));
  return (
    <View role="listitem" style={styles.item}>
      <TopicItem
        questionNumber={item.questionNumber}
        showQbtContent={item.showQbtContent}
        zoomScalePhoneTopic={item.zoomScalePhoneTopic}
        maxWidth={maxWidth}
        isSelected={useSelector(({ stu_wrong }) => stu_wrong.selectTopicIds.includes(id))}
        onPress={toggle(Choice.Topic)}
        previewAction={() => previewOneTopic({ topic: item })}
      />
      <ScoreItem
        item={item}
        countText={countText}
        maxWidth={maxWidth}
        params={{ gradeId, subjectId }}
        unFold={useSelector(({ stu_wrong }) => stu_wrong.unfoldTopicIds.includes(id))}
        onPress={toggle(Choice.Unfolded)}
        selectCount={useSelector(({ stu_wrong }) => stu_wrong.unfoldTopicCount[topicId])}
        picks={useSelector(({ stu_wrong }) => stu_wrong.selectMatchData)}
        onPick={(match) => dispatch(changeSelectMatchData(match))}
      />
    </View>
  );
});

const styles = StyleSheet.create({ item: { paddingTop: 8 } });
