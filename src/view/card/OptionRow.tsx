/*
 * Lays out one bubble per option and marks the chosen ones by reading the question's stored
 * answer.
 */
import { StyleSheet, View } from 'react-native';
import { isOptionChosen } from '@/domain/works/answerContent';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { CardItemOption } from './CardItemOption';

interface OptionRowProps {
  question: Pick<QuestionBankTopicDomain, 'qbTypeId' | 'answerContent' | 'optionCount'>;
  /** None: the answer is only shown. */
  onPress?: (index: number) => void;
}

/** A question's options as bubbles. */
export function OptionRow({ question, onPress }: OptionRowProps) {
  // A question without a count gets no bubbles.
  const count = question.optionCount ?? 0;
  // Seven options are made narrower to fit: 7 × (35 + 2 × 2) = 273 wide. Five take 5 × (40 + 2 ×
  // 4) = 240 and four take 4 × (40 + 2 × 8) = 224.
  const size = count === 7 ? { width: 35, space: 2 } : { width: 40, space: count > 4 ? 4 : 8 };
  return (
    <View style={styles.row}>
      {Array.from({ length: count }, (_, index) => (
        <CardItemOption
          key={index}
          {...size}
          index={index}
          qbTypeId={question.qbTypeId}
          isSelected={isOptionChosen(question, index)}
          onPress={onPress && (() => onPress(index))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' } });
