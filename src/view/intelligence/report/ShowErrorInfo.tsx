/*
 * Lists the answers of one run in a wrapping, scrolling row within a sheet. defineSheet turns the
 * component into showErrorInfo, which callers give the errorList, while hide comes from the popup
 * side.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { PaperAnswer } from '@/domain/games/records';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

export const showErrorInfoComponentName = 'ShowErrorInfo';

/** The answers that were read from the paper, the wrong ones in red. */
function ShowErrorInfo({ errorList, hide }: { errorList: PaperAnswer[] } & PopupProps) {
  // Only a correct of exactly 0 keeps the normal colour; 1 or a missing value is drawn in red. The
  // place serves as key, because the same answer can occur twice.
  return (
    <SheetFrame title="查看详情" hide={hide} style={styles.sheet}>
      <ScrollView contentContainerStyle={styles.answers}>
        {errorList.map(({ userAnswer, correct }, place) => (
          <Text key={place} style={[styles.answer, correct !== 0 && styles.wrong]}>
            {userAnswer}
          </Text>
        ))}
      </ScrollView>
    </SheetFrame>
  );
}

export const showErrorInfo = defineSheet(showErrorInfoComponentName, ShowErrorInfo);

const styles = StyleSheet.create({
  sheet: { minHeight: 260 },
  answers: { ...column.form, paddingRight: 20, flexDirection: 'row', flexWrap: 'wrap' },
  answer: { minWidth: 23, marginLeft: 20, marginBottom: 8, fontSize: 16, color: colors.text, textAlign: 'center' },
  wrong: { color: colors.marking },
});
