/*
 * Shows one piece of HTML in a scrolling sheet: the `html` given, else the question or its key,
 * taken from `topic`. Callers reach it through `openAnswerInfo`.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { QuestionInfo } from '@/domain/reports/workReports';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { sheetStyles } from './sheetStyles';
import { SheetText } from './SheetText';

export const answerInfoComponentName = 'AnswerInfo';

interface AnswerInfoProps extends PopupProps {
  topic?: QuestionInfo;
  /** Shows the question in place of its key. */
  isTopic?: boolean;
  /** Shown in place of either. */
  html?: string;
}

/**
 * `||` lets an empty `html` fall through to the topic just as a missing one does.
 */
const AnswerInfo = ({ topic, isTopic, html, hide }: AnswerInfoProps) => (
  <SheetFrame hide={hide} style={styles.sheet}>
    <ScrollView contentContainerStyle={sheetStyles.body}>
      <SheetText html={html || (isTopic ? topic?.showQbtContent : topic?.answerContent)} />
    </ScrollView>
  </SheetFrame>
);

export const openAnswerInfo = defineSheet(answerInfoComponentName, AnswerInfo);

/**
 * Defined below its user, which works because the component runs only after the module has loaded.
 */
const styles = StyleSheet.create({ sheet: { maxHeight: 600 } });
