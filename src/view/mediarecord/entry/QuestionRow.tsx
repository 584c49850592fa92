/*
 * Draws one row of a question list in one of two layouts, depending on whether it is a heading.
 * Both layouts share the number, the content and the width, but just a question gets the bar
 * through which `record` and the player are reached.
 */
import { StyleSheet, View } from 'react-native';
import type { LessonQuestion } from '@/domain/lessons/microLesson';
import { hasLessons } from '@/domain/lessons/questionRows';
import { isHeading } from '@/domain/works/question';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { NumberedQuestion } from '@/ui/content/NumberedQuestion';
import { useColumnWidth } from '@/ui/layout/column';
import { RecordBar } from './RecordBar';

interface QuestionRowProps {
  row: LessonQuestion & { isFirst?: boolean };
  html?: string;
  record: () => void;
}

/** A heading in full, or the beginning of a question with its bar. */
export function QuestionRow({ row, html, record }: QuestionRowProps) {
  const maxWidth = useColumnWidth('list') - 56;
  // A missing number becomes '' and not the text "undefined"; the same string labels the group of
  // a question for accessibility.
  const question = { number: String(row.questionNumber ?? ''), html, maxWidth, zoomScale: row.zoomScalePhoneTopic };
  // Headings end here, without any controls. The first one has a margin of 6 above it, the others
  // 25 to set their section apart.
  if (isHeading(row))
    return <NumberedQuestion {...question} showFullImage style={{ marginTop: row.isFirst ? 6 : 25 }} />;
  // Handed to the bar only if the question has lessons; without it the bar leaves out its icon.
  const play = () => navigate('VideoPlayListClassfy', { topicId: row.topicId });
  return (
    <View role="group" aria-label={question.number} style={styles.question}>
      <NumberedQuestion {...question} showFullImage fade={40} />
      <RecordBar play={hasLessons(row) ? play : undefined}>
        <SmallButton title="录制微课" look="outlined" onPress={record} />
      </RecordBar>
    </View>
  );
}

const styles = StyleSheet.create({
  question: { marginTop: 12, borderBottomWidth: 1, borderColor: colors.line },
});
