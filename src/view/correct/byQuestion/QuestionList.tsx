import { memo } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { isHeading, narrowNumber, type QuestionBankTopicDomain } from '@/domain/works/question';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { Fade } from '@/ui/content/Fade';
import { TopicView } from '@/ui/content/TopicView';
import { column, useColumnWidth } from '@/ui/layout/column';

interface QuestionListProps {
  data: QuestionBankTopicDomain[];
  chosenIds: string[];
  onPress: (id: string) => void;
}

/** Setting formulas takes its time, and a choice changes nothing in them. */
const Question = memo(TopicView);

/** A work's headings, and the beginnings of its questions to choose from. */
export function QuestionList({ data, chosenIds, onPress }: QuestionListProps) {
  const maxWidth = useColumnWidth('list') - 56;
  function row({ item, index }: { item: QuestionBankTopicDomain; index: number }) {
    const { id, questionNumber, showQbtContent, topicContent, zoomScalePhoneTopic = 25 } = item;
    const content = (
      <>
        <Text style={styles.number}>{narrowNumber(questionNumber)}</Text>
        <View style={styles.content}>
          <Question html={showQbtContent ?? topicContent} zoomScale={zoomScalePhoneTopic} maxWidth={maxWidth} />
        </View>
      </>
    );
    if (isHeading(item)) return <View style={[styles.row, styles.heading, index > 0 && styles.apart]}>{content}</View>;
    const selected = chosenIds.includes(id);
    return (
      <TouchableWithoutFeedback
        accessibilityLabel={`题目${narrowNumber(questionNumber)}`}
        accessibilityState={{ selected }}
        onPress={() => onPress(id)}
      >
        <View style={[styles.row, styles.question, selected && styles.chosen]}>
          {content}
          <Fade height={40} />
        </View>
      </TouchableWithoutFeedback>
    );
  }
  return (
    <FlatList
      data={data}
      extraData={chosenIds}
      keyExtractor={({ id }) => id}
      renderItem={row}
      initialNumToRender={5}
      contentContainerStyle={[column.list, styles.list]}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: 6, paddingBottom: 12 },
  row: { marginTop: 6, paddingTop: 5, flexDirection: 'row', overflow: 'hidden' },
  heading: { height: 35 },
  apart: { marginTop: 25 },
  question: { height: 92, borderWidth: 1, borderColor: colors.line, borderRadius: 4, backgroundColor: colors.white },
  chosen: { borderColor: colors.primary },
  number: { width: 40, paddingRight: 4, fontSize: 15, lineHeight: 24, color: colors.text, textAlign: 'right' },
  // On phones the question stands in a web view, which would keep the tap to itself.
  content: { flex: 1, pointerEvents: 'none' },
});
