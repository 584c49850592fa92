/*
 * Names the students of a list of answer records, one chip each, with a small camera where the
 * answer holds pictures. The answer is unescaped before image addresses are looked for in it.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AnswerRecord } from '@/domain/reports/workReports';
import { escape2Html, fetchImageUrlsFromHtml } from '@/domain/text/html';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { camera } from '@/ui/images';
import { reportStyles } from '../reportStyles';
import { sheetStyles } from './sheetStyles';

export const showStudentsComponentName = 'StudentComponentName';

/** The students behind a count. */
const ShowStudents = ({ sfss, hide }: PopupProps & { sfss: AnswerRecord[] }) => (
  <SheetFrame title="学生名单" hide={hide} style={sheetStyles.low}>
    <ScrollView contentContainerStyle={[reportStyles.content, sheetStyles.chips, styles.grid]}>
      {sfss.map(({ studentDomain, userAnswer }, place) => (
        <View key={place} style={sheetStyles.chip}>
          <Text style={sheetStyles.chipText}>{studentDomain?.name}</Text>
          {fetchImageUrlsFromHtml(escape2Html(userAnswer)).length > 0 && (
            <Image source={camera} aria-label="有照片" style={styles.camera} />
          )}
        </View>
      ))}
    </ScrollView>
  </SheetFrame>
);

/**
 * Not exported, so that callers go through `showStudents` and its check.
 */
const open = defineSheet(showStudentsComponentName, ShowStudents);

/**
 * A missing or empty list opens nothing: neither a tap on a count of 0 nor one on a count given
 * without its students brings up a sheet.
 */
export function showStudents(sfss?: AnswerRecord[]) {
  if (sfss?.length) open({ sfss });
}

/**
 * Placed absolutely, the camera hangs over the chip's top right corner and doesn't widen it.
 */
const styles = StyleSheet.create({
  grid: { paddingTop: 8 },
  camera: { position: 'absolute', top: -5, right: -3, width: 14, height: 14 },
});
