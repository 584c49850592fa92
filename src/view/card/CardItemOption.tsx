import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { isOptionChosen, optionMark } from '@/domain/works/answerContent';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { isType, QbType, type QbTypeId } from '@/domain/works/questionTypes';
import { colors } from '@/ui/colors';
import { select_options } from '@/ui/images';

interface CardItemOptionProps {
  index: number;
  qbTypeId?: QbTypeId;
  isSelected: boolean;
  space: number;
  width: number;
  onPress?: () => void;
}

export function CardItemOption({ index, qbTypeId, isSelected, space, width, onPress }: CardItemOptionProps) {
  const color = isSelected ? colors.white : colors.text;
  const mark = optionMark(qbTypeId, index);
  return (
    <Pressable
      role="checkbox"
      aria-label={mark}
      aria-checked={isSelected}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={5}
      style={[styles.pill, { width, marginHorizontal: space }, isSelected && styles.chosen]}
    >
      {isType(qbTypeId, QbType.judge) ? (
        <Image
          source={select_options[index === 1 ? 1 : 0]}
          tintColor={color}
          style={styles.mark}
          resizeMode="contain"
        />
      ) : (
        <Text style={{ color }}>{mark}</Text>
      )}
    </Pressable>
  );
}

interface OptionRowProps {
  question: Pick<QuestionBankTopicDomain, 'qbTypeId' | 'answerContent' | 'optionCount'>;
  /** None: the answer is only shown. */
  onPress?: (index: number) => void;
}

/** A question's options as bubbles. */
export function OptionRow({ question, onPress }: OptionRowProps) {
  const count = question.optionCount ?? 0;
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

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  pill: {
    height: 24,
    marginVertical: 5,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.line,
  },
  chosen: { backgroundColor: colors.primary },
  mark: { width: 12, height: 12 },
});
