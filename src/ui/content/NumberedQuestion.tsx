import { memo, type ComponentProps } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/ui/colors';
import { Fade } from './Fade';
import { TopicView } from './TopicView';

interface NumberedQuestionProps extends ComponentProps<typeof TopicView> {
  /** None: no column for it. */
  number?: string;
  /** Shows only its beginning, which runs out over so many points. */
  fade?: number;
  style?: StyleProp<ViewStyle>;
}

export const numberWidth = 40;

/** Setting formulas takes its time, and a choice changes nothing in them. */
const Question = memo(TopicView);

export const QuestionNumber = ({ number }: { number: string }) => <Text style={styles.number}>{number}</Text>;

/** A question or a heading as a row of a list. */
export const NumberedQuestion = ({ number, fade, style, ...question }: NumberedQuestionProps) => (
  <View style={[styles.row, !!fade && styles.cut, style]}>
    {number !== undefined && <QuestionNumber number={number} />}
    <View style={styles.question}>
      <Question {...question} />
    </View>
    {!!fade && <Fade height={fade} />}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', overflow: 'hidden' },
  cut: { height: 92 },
  number: {
    minWidth: numberWidth,
    paddingRight: 4,
    fontSize: 15,
    lineHeight: 24,
    color: colors.text,
    textAlign: 'right',
  },
  // On phones the question stands in a web view, which would keep a tap to itself.
  question: { flex: 1, pointerEvents: 'none' },
});
