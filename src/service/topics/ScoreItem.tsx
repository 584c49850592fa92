/*
 * Puts the tool bar under a question and, while `unFold` is set, a box with the questions similar
 * to it. The lookup sits in a component that is mounted only while unfolded, so a folded question
 * requests nothing here. Picks are kept by the caller: `picks` decides which rows are ticked, and
 * a tap hands the question and its master to `onPick`.
 */
import { StyleSheet, View } from 'react-native';
import { useOwnOneStudentMatchQbts } from '@/api/papers/paperLookups';
import { BasketKind, type BasketScope } from '@/domain/papers/basket';
import type { MatchedTopic } from '@/store/slices/questionFilter';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { previewOneTopic } from './PreviewOneTopic';
import { SimilarBox, similarInset } from './SimilarBox';
import { TopicItem } from './TopicItem';
import { TopicToolBar, type TopicToolBarProps } from './TopicToolBar';

interface ScoreItemProps extends Omit<TopicToolBarProps, 'showMatchCount'> {
  /** The textbook in which similar questions are looked for. */
  params: Omit<BasketScope, 'qbtRedisKeyType'>;
  /** The slice's `selectMatchData`, and what its `changeSelectMatchData` takes. */
  picks: Record<string, MatchedTopic>;
  /**
   * Called alike for a ticked and an unticked row, so the receiver decides whether the tap adds or
   * removes.
   */
  onPick: (match: MatchedTopic & { topicId: string }) => void;
  /** Of the question above it. */
  maxWidth: number;
}

/** The bar under a question, and while it is unfolded the questions that are like it. */
export const ScoreItem = (props: ScoreItemProps) => (
  <>
    <TopicToolBar {...props} showMatchCount />
    {props.unFold && <SimilarQuestions {...props} />}
  </>
);

function SimilarQuestions({ item, params, picks, onPick, countText, maxWidth }: ScoreItemProps) {
  // The question above is the master. Its `questionBankId` goes with each pick, not one from the
  // similar question.
  const { topicId: masterTopicId, questionBankId = '' } = item;
  const request = { topicId: masterTopicId, qbtRedisKeyType: BasketKind.wrong, matchType: 2, ...params };
  const query = useOwnOneStudentMatchQbts(request, true);
  const similar = query.data?.detailList;
  // A request still under way, a failed first one and an empty reply all end here, and the line
  // gets the query itself.
  if (!similar?.length) return <ListStateLine query={query} style={styles.state} />;
  return (
    <SimilarBox>
      {similar.map((topic, index) => (
        <View key={topic.topicId}>
          <TopicItem
            questionNumber={String(index + 1)}
            showQbtContent={topic.showQbtContent}
            zoomScalePhoneTopic={topic.zoomScalePhoneTopic}
            maxWidth={maxWidth - similarInset}
            isSelected={topic.topicId in picks}
            onPress={() => onPick({ topicId: topic.topicId, questionBankId, masterTopicId, topic })}
            previewAction={() => previewOneTopic({ topic })}
          />
          <TopicToolBar item={topic} countText={countText} />
        </View>
      ))}
    </SimilarBox>
  );
}

const styles = StyleSheet.create({ state: { paddingTop: 10, textAlign: 'center' } });
