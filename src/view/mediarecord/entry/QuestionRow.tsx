import { StyleSheet, Text, View } from 'react-native';
import type { LessonQuestion } from '@/domain/lessons/microLesson';
import { hasLessons } from '@/domain/lessons/questionRows';
import { isHeading } from '@/domain/works/question';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { Fade } from '@/ui/content/Fade';
import { TopicView } from '@/ui/content/TopicView';
import { useColumnWidth } from '@/ui/layout/column';
import { RecordBar } from './RecordBar';

interface QuestionRowProps {
  row: LessonQuestion & { isFirst?: boolean };
  html?: string;
  record: () => void;
}

/** A heading in full, or the beginning of a question with its bar. */
export function QuestionRow({ row, html, record }: QuestionRowProps) {
  const width = useColumnWidth('list') - 56;
  const text = (
    <View style={styles.line}>
      {!!row.questionNumber && <Text style={styles.number}>{row.questionNumber}</Text>}
      <TopicView
        html={html}
        maxWidth={width}
        zoomScale={row.zoomScalePhoneTopic}
        showFullImage
        containerStyle={styles.text}
      />
    </View>
  );
  if (isHeading(row)) return <View style={{ marginTop: row.isFirst ? 6 : 25 }}>{text}</View>;
  const play = () => navigate('VideoPlayListClassfy', { topicId: row.topicId });
  return (
    <View role="group" aria-label={row.questionNumber} style={styles.question}>
      <View style={styles.cut}>
        {text}
        <Fade height={40} />
      </View>
      <RecordBar play={hasLessons(row) ? play : undefined}>
        <SmallButton title="录制微课" look="outlined" onPress={record} />
      </RecordBar>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 4 },
  number: { fontSize: 16, lineHeight: 24, color: colors.text },
  text: { flex: 1 },
  question: { marginTop: 12, borderBottomWidth: 1, borderColor: colors.line },
  cut: { height: 92, overflow: 'hidden' },
});
