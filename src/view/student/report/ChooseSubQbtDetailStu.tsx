/*
 * Opens a sheet that lists a question's sub-questions, numbered from 1 in the order of `data`,
 * each with 对 or 错. An `isCorrect` of 1 reads 错 in the danger colour; any other value, a missing
 * one too, reads 对. The rows are keyed by position, which is enough as they hold no state.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

export const chooseSubQbtDetailStuComponentName = 'chooseSubQbtDetailStuComponentName';

/** The verdicts on a question's sub-questions. */
const ChooseSubQbtDetailStu = ({ data, hide }: { data: { isCorrect?: number }[] } & PopupProps) => (
  <SheetFrame hide={hide} style={styles.sheet}>
    <ScrollView contentContainerStyle={styles.content}>
      {data.map(({ isCorrect }, index) => (
        <Text key={index} style={styles.verdict}>
          {index + 1}. <Text style={isCorrect === 1 && styles.wrong}>{isCorrect === 1 ? '错' : '对'}</Text>
        </Text>
      ))}
    </ScrollView>
  </SheetFrame>
);

export const openSubQuestions = defineSheet(chooseSubQbtDetailStuComponentName, ChooseSubQbtDetailStu);

const styles = StyleSheet.create({
  sheet: { height: 300 },
  content: { ...column.list, paddingHorizontal: 16, paddingBottom: 32, gap: 10 },
  verdict: { fontSize: 16, lineHeight: 32, color: colors.text },
  wrong: { color: colors.danger },
});
