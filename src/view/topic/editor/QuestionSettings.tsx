/*
 * Shows the settings under a question's stem and sends each change up as just the field concerned.
 * The type steers the rest: `hasLetters` adds a stepper for the number of options, and
 * `isObjective` decides between tapping an answer and writing one in an editor. Nothing is stored
 * here, so a new value shows once it returns in `item`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import type { EditedQuestion } from '@/domain/editing/editedQuestion';
import { hasLetters, isObjective, isType, optionCountRange } from '@/domain/works/questionTypes';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { Stepper } from '@/ui/inputs/Stepper';
import { AnswerStyle } from './AnswerStyle';
import { EditorBox } from './EditorBox';

interface QuestionSettingsProps {
  /** Its key. */
  row: number;
  item: EditedQuestion;
  /**
   * Also the chips' items, which is why the chosen type can be found by identity.
   */
  defaultTypes: Named[];
  canEdit: boolean;
  change: (fields: EditedQuestion) => void;
}

/**
 * The children may be missing: a written answer has only its label on the line, and the editor
 * follows below at full width.
 */
const Line = ({ label, children }: { label: string; children?: ReactNode }) => (
  <View style={styles.line}>
    <Text style={styles.label}>{label}</Text>
    {children}
  </View>
);

/** With what the school stores for a question that has none. */
const amounts = [
  ['留白', 'answerLine', 0],
  ['赋分', 'score', 1],
] as const;

/** Type, answer, blank lines and score. */
export function QuestionSettings({ row, item, defaultTypes, canEdit, change }: QuestionSettingsProps) {
  // Undefined when no type on offer matches; then no chip is lit, and the read-only text stays
  // blank.
  const type = defaultTypes.find(({ id }) => isType(item.qbTypeId, id));
  // The steppers' fallbacks are only displayed, and nothing is stored until the user steps. `||`
  // treats 0 like a missing value, so a score of 0 shows as 1, while blank lines show 0. A missing
  // option count also shows as 0, and `Math.max` lifts the first step to the lowest count allowed.
  // Focusing the written answer sends an empty change, so that the list's owner hears of it by the
  // same path as an edit.
  return (
    <View style={styles.panel}>
      <Line label="题型">
        {canEdit ? (
          <ChipRow
            look="solid"
            items={defaultTypes}
            isSelected={(each) => each === type}
            onPress={({ id }) => change({ qbTypeId: id })}
            style={styles.types}
          />
        ) : (
          <Text>{type?.name}</Text>
        )}
      </Line>
      {hasLetters(item.qbTypeId) && (
        <Line label="答案数量">
          <Stepper
            enabled
            label="答案数量"
            {...optionCountRange}
            value={item.optionCount ?? 0}
            onValueChange={(count) => change({ optionCount: Math.max(count, optionCountRange.min) })}
          />
        </Line>
      )}
      <Line label="答案">
        {isObjective(item.qbTypeId) &&
          (canEdit ? (
            <AnswerStyle item={item} updateCallback={(answerContent) => change({ answerContent })} />
          ) : (
            <Text>{item.answerContent}</Text>
          ))}
      </Line>
      {!isObjective(item.qbTypeId) && (
        <EditorBox
          name="答案"
          row={row}
          borderColor={colors.white}
          initialHtml={item.answerContent ?? ''}
          placeholder="请输入或拍下答案(可不填）"
          readOnly={!canEdit}
          minHeight={60}
          onFocus={() => change({})}
          onChange={(answerContent) => change({ answerContent })}
        />
      )}
      {amounts.map(([label, field, usual]) => (
        <Line key={field} label={label}>
          <Stepper
            enabled
            label={label}
            min={1}
            max={100}
            value={item[field] || usual}
            onValueChange={(value) => change({ [field]: value })}
          />
        </Line>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { marginTop: 10, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 8, backgroundColor: colors.page },
  line: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  label: { minWidth: 68, fontSize: 14, color: colors.secondary },
  types: { flex: 1, height: 44, marginLeft: -16 },
});
