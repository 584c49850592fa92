/*
 * Renders one question, or a title, with its tick and, where wanted, a foldable list of similar
 * questions. Question and matches go through the same helper, `pickable`, which joins what is
 * displayed with the basket entry that a tap toggles. The basket holds the selection; the row
 * itself remembers just whether it is unfolded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { QbtRedisDomain } from '@/domain/papers/basket';
import {
  entryOf,
  groupTitle,
  isTitleRow,
  pickedAmong,
  similarEntryOf,
  type PickableQuestion,
} from '@/domain/papers/picking';
import { isTeacher } from '@/platform/appType';
import { previewOneTopic } from '@/service/topics/PreviewOneTopic';
import { SimilarBox, similarInset } from '@/service/topics/SimilarBox';
import { TopicItem } from '@/service/topics/TopicItem';
import { SimilarToggle } from '@/service/topics/TopicToolBar';
import { colors } from '@/ui/colors';
import { useColumnWidth } from '@/ui/layout/column';
import type { PickingBasket } from './PickingBar';

interface PickingRowProps {
  question: PickableQuestion;
  basket: PickingBasket;
  /** The questions that are like it can be unfolded under it. */
  hasSimilar?: boolean;
}

export function PickingRow({ question, basket, hasSimilar }: PickingRowProps) {
  const width = useColumnWidth('list');
  const [isUnfolded, setUnfolded] = useState(false);
  const isTitle = isTitleRow(question);
  // Falls back to an empty list for titles, for screens without similar questions and for
  // questions that have none, which also hides the toggle.
  const matches = (hasSimilar && !isTitle && question.topicMatchDomains) || [];

  // `shown` and `entry` are separate because a match is displayed from its own topic, while its
  // basket entry is built from the question and the match together. `shown` may be undefined; the
  // tick still works then, since it depends on the entry alone.
  function pickable(shown: Partial<PickableQuestion> | undefined, entry: QbtRedisDomain) {
    // With similar questions on, `topicContent` comes first and `showQbtContent` steps in when it
    // is empty; otherwise `showQbtContent` is used directly. The preview gets this same object, so
    // it shows the content seen in the row.
    const topic = {
      showQbtContent: (hasSimilar && shown?.topicContent) || shown?.showQbtContent,
      zoomScalePhoneTopic: shown?.zoomScalePhoneTopic,
    };
    return {
      ...topic,
      isSelected: basket.ids.has(entry.questionBankTopicId),
      // A child has it among its wrong questions already.
      disabled: !isTeacher() && shown?.isCorrect === 1,
      onPress: () => basket.toggle(entry),
      previewAction: () => previewOneTopic({ topic }),
    };
  }
  return (
    <View style={[styles.row, isTitle && styles.heading]}>
      <TopicItem
        {...pickable(question, entryOf(question))}
        questionNumber={question.questionNumber}
        showQuestionNumber={question.isTitle !== groupTitle}
        isTitle={isTitle}
        maxWidth={width}
      />
      {matches.length > 0 && (
        <View style={styles.bar}>
          <SimilarToggle
            picked={pickedAmong(matches, basket.ids)}
            count={matches.length}
            unFold={isUnfolded}
            onPress={() => setUnfolded(!isUnfolded)}
          />
        </View>
      )}
      {isUnfolded && (
        <SimilarBox>
          {matches.map((match, place) => (
            <TopicItem
              key={match.matchId}
              {...pickable(match.matchTopicDomain, similarEntryOf(question, match))}
              questionNumber={String(place + 1)}
              maxWidth={width - similarInset}
            />
          ))}
        </SimilarBox>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: colors.white },
  heading: { paddingVertical: 8 },
  bar: {
    minHeight: 33,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    borderTopWidth: 1,
    borderTopColor: colors.line,
  },
});
