/*
 * Lists a work's headings and questions, the questions as cropped cards that can be pressed. It
 * keeps no choice itself: the parent passes `chosenIds` and learns of a press through `onPress`,
 * so the same list serves for choosing one question or several.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { isHeading, narrowNumber, type QuestionBankTopicDomain } from '@/domain/works/question';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { NumberedQuestion } from '@/ui/content/NumberedQuestion';
import { column, useColumnWidth } from '@/ui/layout/column';

interface QuestionListProps {
  data: QuestionBankTopicDomain[];
  chosenIds: string[];
  onPress: (id: string) => void;
}

/** A work's headings, and the beginnings of its questions to choose from. */
export function QuestionList({ data, chosenIds, onPress }: QuestionListProps) {
  const maxWidth = useColumnWidth('list') - 56;
  function row({ item, index }: { item: QuestionBankTopicDomain; index: number }) {
    // The 25 stands in for an undefined zoom only; a null would go through as it is.
    const { id, questionNumber, showQbtContent, topicContent, zoomScalePhoneTopic = 25 } = item;
    // Used by headings and questions alike. Because of `||`, an empty `showQbtContent` gives way
    // to `topicContent` just as a missing one does.
    const question = {
      number: narrowNumber(questionNumber),
      html: showQbtContent || topicContent,
      zoomScale: zoomScalePhoneTopic,
      maxWidth,
    };
    // Headings return before the touchable and so cannot be chosen. From the second row on,
    // `apart` raises a heading's top margin from 6 to 25, as the later style wins.
    if (isHeading(item)) return <NumberedQuestion {...question} style={[styles.heading, index > 0 && styles.apart]} />;
    const selected = chosenIds.includes(id);
    return (
      <TouchableWithoutFeedback
        accessibilityLabel={`题目${question.number}`}
        accessibilityState={{ selected }}
        onPress={() => onPress(id)}
      >
        <View style={[styles.question, selected && styles.chosen]}>
          <NumberedQuestion {...question} fade={40} style={styles.inside} />
        </View>
      </TouchableWithoutFeedback>
    );
  }
  // `extraData` tells the list that its rows also depend on the choice, since `data` stays the
  // same when a question is chosen.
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
  heading: { height: 35, marginTop: 6, paddingTop: 5 },
  apart: { marginTop: 25 },
  question: { marginTop: 6, borderWidth: 1, borderColor: colors.line, borderRadius: 4, overflow: 'hidden' },
  inside: { height: 90, paddingTop: 5, backgroundColor: colors.white },
  chosen: { borderColor: colors.primary },
});
