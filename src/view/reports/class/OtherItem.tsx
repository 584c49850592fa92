/*
 * Draws a row of buttons for one question; the table `buttons` gives each title either an action
 * or undefined, and without an action the button is disabled.
 */
import { StyleSheet, View } from 'react-native';
import type { AnswerRecord, QuestionReportRow } from '@/domain/reports/workReports';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { openAnswerInfo } from '../sheets/AnswerInfo';
import { openTopicInfo } from '../sheets/TopicInfo';

function picturesOf(answers?: AnswerRecord[]) {
  // The empty array lets `flatMap` leave out records without a `modelUrl`: two records of which
  // one has an address give one picture.
  const imageUrls = (answers ?? []).flatMap(({ modelUrl }) => modelUrl ?? []);
  return imageUrls.length > 0 ? () => navigate('ImageViewer', { imageUrls, index: 0 }) : undefined;
}

/** What each button does for a question; nothing where it has nothing to show. */
const buttons: Record<string, (question: QuestionReportRow) => (() => void) | undefined> = {
  正确答案: (topic) => (topic.answerContent ? () => openAnswerInfo({ topic }) : undefined),
  学霸答案: ({ perfectSfses }) => picturesOf(perfectSfses),
  典型错解: ({ misexplainSfses }) => picturesOf(misexplainSfses),
  相似题: ({ topicMatchDomains }) => {
    // Only the first match is offered. Its `matchTopicDomain` is spread last, so its fields win
    // over those of the match with the same name.
    const match = topicMatchDomains?.[0];
    return match && (() => openTopicInfo({ topic: { ...match, ...match.matchTopicDomain } }));
  },
};

export const OtherItem = ({ question }: { question: QuestionReportRow }) => (
  <View style={styles.row}>
    {Object.entries(buttons).map(([title, openerOf]) => {
      const open = openerOf(question);
      return (
        <SmallButton
          look="tinted"
          containStyle={styles.button}
          key={title}
          title={title}
          enabled={!!open}
          onPress={open}
        />
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 10, flexDirection: 'row', gap: 10 },
  button: { flex: 1, paddingHorizontal: 0 },
});
