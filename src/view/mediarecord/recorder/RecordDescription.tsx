/*
 * Lists the recording rules as plain text in a scrolling column.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

/**
 * These are words only: a new number here changes no limit. Each text is also its key, so no two
 * may be alike.
 */
const rules = [
  '1.录屏只能在当前页录制，返回后将退出录制；',
  '2.您可以用智能笔在纸上边写边录，或者只录音；',
  '3.每道题最多只能录制三次微课；',
  '4.每次录制最长不超过10分钟；',
];

export default function RecordDescription() {
  return (
    <ScrollView style={styles.screen} contentContainerStyle={[column.form, styles.content]}>
      {rules.map((rule) => (
        <Text key={rule} style={styles.rule}>
          {rule}
        </Text>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: colors.white },
  content: { padding: 16, gap: 12 },
  rule: { fontSize: 15, lineHeight: 24, color: colors.text },
});
