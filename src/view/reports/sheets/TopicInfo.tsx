/*
 * Shows one question in a scrolling sheet, from its number and text down to its analysis. The
 * texts come with the `topic` that the opener passes, while the knowledge points are read by
 * `topicId` once the sheet is drawn. `Labelled` puts a bold label to the left of the points, the
 * key and the analysis.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useKnowledgeTopicDetails } from '@/api/works/appQuestions';
import type { QuestionInfo } from '@/domain/reports/workReports';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { sheetStyles } from './sheetStyles';
import { SheetText } from './SheetText';

export const topicInfoComponentName = 'TopicInfo';

/** A similar question with its knowledge points, key and analysis. */
function TopicInfo({ topic, hide }: PopupProps & { topic: QuestionInfo }) {
  const points = useKnowledgeTopicDetails(topic.topicId);
  // Key and analysis stand beside a label and so give up more width than the question: 92 is the
  // default inset of 32 plus the label's minimum of 60. In a column 375 wide they get 283, the
  // question 343.
  const solution = { zoomScale: topic.zoomScalePhoneAnswer, inset: 92 };
  return (
    <SheetFrame hide={hide} style={styles.sheet}>
      <ScrollView contentContainerStyle={sheetStyles.body}>
        <Text style={sheetStyles.text}>{topic.questionNumber}</Text>
        <View style={styles.question}>
          <SheetText html={topic.showQbtContent || topic.topicContent} zoomScale={topic.zoomScalePhoneTopic} />
        </View>
        <Labelled label="知识点：">
          <View style={[sheetStyles.chips, styles.points]}>
            {points.map(({ chapterKnowledgeName }, place) => (
              <View key={place} style={sheetStyles.chip}>
                <Text style={sheetStyles.chipText}>{chapterKnowledgeName}</Text>
              </View>
            ))}
          </View>
        </Labelled>
        <Labelled label="答案：">
          <SheetText html={topic.answerContent} {...solution} />
        </Labelled>
        <Labelled label="解析：">
          <SheetText html={topic.parse} {...solution} />
        </Labelled>
      </ScrollView>
    </SheetFrame>
  );
}

const Labelled = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.line}>
    <Text style={[sheetStyles.text, styles.label]}>{label}</Text>
    {children}
  </View>
);

export const openTopicInfo = defineSheet(topicInfoComponentName, TopicInfo);

/**
 * The label never shrinks, and `points` takes the rest of the line, so that its chips wrap within
 * that width.
 */
const styles = StyleSheet.create({
  sheet: { maxHeight: 450 },
  question: { minHeight: 70 },
  line: { marginTop: 12, flexDirection: 'row' },
  label: { minWidth: 60, flexShrink: 0, lineHeight: 27, fontWeight: 'bold' },
  points: { flex: 1 },
});
