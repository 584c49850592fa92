/*
 * Shows one question's answer above its analysis, in a sheet at most 600 high whose content
 * scrolls. The answer comes ready as `html` or is picked from `topic`; the analysis is handed in
 * apart. Both are drawn with the same TopicView settings, but only the answer goes through
 * `escape2Html` first.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { AnsweredQuestion } from '@/domain/student/report';
import { escape2Html } from '@/domain/text/html';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { TopicView } from '@/ui/content/TopicView';
import { column, useColumnWidth } from '@/ui/layout/column';

export const parseInfoComponentName = 'parseInfo';

interface ParseInfoProps extends PopupProps {
  html?: string;
  /** Without `html`: its answer is shown, or with `isTopic` its text. */
  topic?: Pick<AnsweredQuestion, 'showQbtContent' | 'answerContent'>;
  isTopic?: boolean;
  parseInfo?: string;
}

const margin = 16;

/** A question's answer and its analysis. */
function ParseInfo({ html, topic, isTopic, parseInfo, hide }: ParseInfoProps) {
  // An empty `html` counts as none, so the topic is asked next: `showQbtContent` with `isTopic`,
  // else `answerContent`.
  const answer = html || (isTopic ? topic?.showQbtContent : topic?.answerContent);
  // The padding of both sides comes off the column: 600 wide leaves 600 - 2 * 16 = 568.
  const look = { maxWidth: useColumnWidth('list') - 2 * margin, placeholder: '无', showFullImage: true };
  return (
    <SheetFrame hide={hide} style={styles.sheet}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text style={styles.label}>答案:</Text>
        <TopicView {...look} html={answer ? escape2Html(answer) : undefined} />
        <Text style={styles.label}>解析:</Text>
        <TopicView {...look} html={parseInfo || undefined} />
      </ScrollView>
    </SheetFrame>
  );
}

export const openParseInfo = defineSheet(parseInfoComponentName, ParseInfo);

const styles = StyleSheet.create({
  sheet: { maxHeight: 600 },
  content: { ...column.list, paddingHorizontal: margin, paddingBottom: 32, gap: 10 },
  label: { fontSize: 16, fontWeight: 'bold', color: colors.danger },
});
