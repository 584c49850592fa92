/*
 * Lists sub-questions in a sheet, one line each, with the number of students right and wrong.
 * `subQuestionRows` makes the rows from the marks, and each number is a `StudentCount`, so a tap
 * on it can open the names behind it. Rows are numbered by their place, so place 0 is read out as
 * 第1小题.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { subQuestionRows } from '@/domain/reports/questions';
import type { SubQuestionMark } from '@/domain/reports/workReports';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { sheetStyles } from './sheetStyles';
import { StudentCount } from './StudentCount';

export const chooseSubQbtDetailComponentName = 'chooseSubQbtDetailComponentName';

/** How many got each sub-question right and wrong. */
const ChooseSubQbtDetail = ({ data, hide }: PopupProps & { data: SubQuestionMark[] }) => (
  <SheetFrame hide={hide} style={sheetStyles.low}>
    <ScrollView contentContainerStyle={sheetStyles.body}>
      {subQuestionRows(data).map(({ correctStudent, errStudent }, place) => (
        <View key={place} style={styles.line}>
          <Text style={[sheetStyles.text, styles.number]}>{place + 1}.</Text>
          <Text style={sheetStyles.text}>对</Text>
          <StudentCount label={`第${place + 1}小题答对`} students={correctStudent} />
          <Text style={sheetStyles.text}>人，错</Text>
          <StudentCount label={`第${place + 1}小题答错`} students={errStudent} />
          <Text style={sheetStyles.text}>人</Text>
        </View>
      ))}
    </ScrollView>
  </SheetFrame>
);

export const chooseSubQbtDetail = defineSheet(chooseSubQbtDetailComponentName, ChooseSubQbtDetail);

/**
 * The 33-high touch target of `StudentCount` fits into a line of 44, so it doesn't reach the lines
 * above and below.
 */
const styles = StyleSheet.create({
  line: { height: 44, flexDirection: 'row', alignItems: 'center' },
  number: { width: 32 },
});
