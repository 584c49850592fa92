/*
 * Draws one question of the hand-in form as its number and a row of round options. The chosen
 * answer isn't kept here: it comes in as `answer`, a tap asks `tapOption` what should become of
 * it, and the outcome goes back through `onChange`. The row is memoized, so it is drawn anew only
 * when one of its props changes.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { AnsweredQuestion } from '@/domain/student/report';
import { isLocked, optionCountOf, tapOption } from '@/domain/student/submission';
import { isOptionChosen, optionMark } from '@/domain/works/answerContent';
import { Toast } from '@/popup/Toast';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { AnswerMark } from '../AnswerMark';

interface ItemRowProps {
  question: AnsweredQuestion;
  /**
   * The answer as the draft has it, which decides what is drawn as chosen, not the `answerContent`
   * within `question`.
   */
  answer: string;
  submitEnable: boolean;
  /**
   * Must be the same function from render to render, or every row is drawn anew with each tap.
   */
  onChange: (questionId: string, answer: string) => void;
}

const ItemOption = ({ mark, isChosen, onPress }: { mark: string; isChosen: boolean; onPress: () => void }) => (
  <TouchableWithoutFeedback
    wait={0}
    accessibilityLabel={mark}
    accessibilityState={{ selected: isChosen }}
    onPress={onPress}
  >
    <View style={[styles.option, isChosen && styles.chosen]}>
      <AnswerMark answer={mark} color={isChosen ? colors.white : colors.text} />
    </View>
  </TouchableWithoutFeedback>
);

/** A question's options. A tap draws only its own row anew. */
export const ItemRow = memo(function ItemRow({ question, answer, submitEnable, onChange }: ItemRowProps) {
  const { id, qbTypeId, questionNumber } = question;
  // Above four options the gaps shrink from 28 to 10: five take 5 * 40 + 4 * 10 = 240, hardly
  // other than four with 4 * 40 + 3 * 28 = 244.
  const count = optionCountOf(question);

  // The refusal and the answer are looked at apart, so an outcome may bring either. Comparing with
  // undefined lets an empty answer through, which an ordinary truth test would swallow.
  function tap(index: number) {
    const outcome = tapOption(question, answer, index, submitEnable);
    if (outcome.refusal) Toast.error(outcome.refusal);
    if (outcome.answer !== undefined) onChange(id, outcome.answer);
  }

  return (
    <View role="group" aria-label={`题目${questionNumber ?? ''}`} style={styles.row}>
      <Text style={styles.number}>{questionNumber}</Text>
      <View style={[styles.options, count > 4 && styles.close, isLocked(question) && styles.locked]}>
        {Array.from({ length: count }, (_, index) => (
          <ItemOption
            key={index}
            mark={optionMark(qbTypeId, index)}
            isChosen={isOptionChosen({ qbTypeId, answerContent: answer }, index)}
            onPress={() => tap(index)}
          />
        ))}
      </View>
    </View>
  );
});

/**
 * Also the line height of the number, which keeps it level with the first line of options when
 * they wrap.
 */
const size = 40;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  number: { minWidth: 40, paddingRight: 6, fontSize: 16, lineHeight: size, color: colors.text },
  options: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 28, rowGap: 10 },
  close: { columnGap: 10 },
  locked: { opacity: 0.55 },
  option: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.line,
  },
  chosen: { backgroundColor: colors.primary },
});
