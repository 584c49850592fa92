import { StyleSheet, View } from 'react-native';
import { useOwnOneStudentMatchQbts } from '@/api/papers/paperLookups';
import { BasketKind, type BasketScope } from '@/domain/papers/basket';
import type { MatchedTopic } from '@/store/slices/questionFilter';
import { colors } from '@/ui/colors';
import { previewOneTopic } from './PreviewOneTopic';
import { TopicItem } from './TopicItem';
import { TopicToolBar, type TopicToolBarProps } from './TopicToolBar';

interface ScoreItemProps extends Omit<TopicToolBarProps, 'showMatchCount'> {
  /** The textbook in which similar questions are looked for. */
  params: Omit<BasketScope, 'qbtRedisKeyType'>;
  /** The slice's `selectMatchData`, and what its `changeSelectMatchData` takes. */
  picks: Record<string, MatchedTopic>;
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

const margin = 8;

function SimilarQuestions({ item, params, picks, onPick, countText, maxWidth }: ScoreItemProps) {
  const { topicId: masterTopicId, questionBankId = '' } = item;
  const request = { topicId: masterTopicId, qbtRedisKeyType: BasketKind.wrong, matchType: 2, ...params };
  const similar = useOwnOneStudentMatchQbts(request, true)?.detailList;
  if (!similar?.length) return null;
  return (
    <View role="group" aria-label="相似题" style={similarBox}>
      {similar.map((topic, index) => (
        <View key={topic.topicId}>
          <TopicItem
            questionNumber={String(index + 1)}
            showQbtContent={topic.showQbtContent}
            zoomScalePhoneTopic={topic.zoomScalePhoneTopic}
            maxWidth={maxWidth - 2 * margin}
            isSelected={topic.topicId in picks}
            onPress={() => onPick({ topicId: topic.topicId, questionBankId, masterTopicId, topic })}
            previewAction={() => previewOneTopic({ topic })}
          />
          <TopicToolBar item={topic} countText={countText} />
        </View>
      ))}
    </View>
  );
}

export const { similarBox } = StyleSheet.create({
  similarBox: { margin, borderWidth: 1, borderRadius: 8, borderColor: colors.primary, overflow: 'hidden' },
});
