/*
 * Draws a question's number beside either a score stepper or its option bubbles, as isWritten
 * decides. It stores nothing: every edit goes to change with the question and just the altered
 * fields. Being memoized, a row is skipped when its props are the same, which pays off only while
 * the parent keeps untouched question objects and the change function identical.
 */
import { memo } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { scoreRange } from '@/domain/cards/card';
import { toggleAnswer } from '@/domain/works/answerContent';
import { isWritten, QbType } from '@/domain/works/questionTypes';
import type { CardQuestion } from '@/domain/works/sections';
import { colors } from '@/ui/colors';
import { obj_topic, sub_topic } from '@/ui/images/correct';
import { Stepper } from '@/ui/inputs/Stepper';
import { OptionRow } from './OptionRow';

/**
 * Shared with CardItemTitle. With both flags unset the card is a new one.
 */
export interface CardMode {
  isPreview?: boolean;
  isTemplate?: boolean;
}

interface CardItemRowProps extends CardMode {
  item: CardQuestion;
  isLast: boolean;
  change: (question: CardQuestion, changes: Partial<CardQuestion>) => void;
}

/** A question of a card: its options, or its score where the answer is written. */
export const CardItemRow = memo(function CardItemRow({
  item,
  isLast,
  isPreview,
  isTemplate,
  change,
}: CardItemRowProps) {
  const hasScore = isWritten(item.qbTypeId);
  // Only a template lets the number be pressed. A written question becomes single choice, and a
  // question of another type becomes QbType.other. The answer is emptied because it belonged to
  // the former type, which is not remembered either.
  const switchType = () => change(item, { qbTypeId: hasScore ? QbType.single : QbType.other, answerContent: '' });
  // Takes the whole question, since the new answer depends on the present one.
  const choose = (index: number) => change(item, { answerContent: toggleAnswer(item, index) });
  return (
    <View role="group" aria-label={`第${item.questionNumber}题`} style={[styles.row, isLast && styles.last]}>
      <Pressable disabled={!isTemplate} onPress={switchType} style={styles.number}>
        <Text style={styles.text}>{item.questionNumber}</Text>
        {isTemplate && <Image source={hasScore ? obj_topic : sub_topic} aria-label="切换题型" style={styles.icon} />}
      </Pressable>
      {hasScore ? (
        <Stepper
          {...scoreRange}
          label="分值"
          enabled={!isPreview}
          value={item.score}
          onValueChange={(score) => change(item, { score })}
          containerStyle={styles.score}
        />
      ) : (
        <OptionRow question={item} onPress={isPreview ? undefined : choose} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.white,
  },
  last: { minHeight: 52, paddingBottom: 8, borderBottomLeftRadius: 10, borderBottomRightRadius: 10 },
  number: { minWidth: 44, height: 36, gap: 4, flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 15, color: colors.text },
  icon: { width: 14, height: 14 },
  score: { marginLeft: 8 },
});
