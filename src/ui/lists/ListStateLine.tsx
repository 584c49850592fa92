/*
 * Tells in a single line of text that a read is under way, has failed or brought nothing; the
 * failure line repeats the read when pressed.
 */
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import type { ReadState } from './ListState';

interface ListStateLineProps {
  query?: ReadState;
  emptyText?: string;
  style?: StyleProp<TextStyle>;
}

/** `ListState` in one line, for a list that is only a section of its page. */
export function ListStateLine({ query, emptyText, style }: ListStateLineProps) {
  // A failed read that is being repeated counts as reading, so the retry line gives way to the
  // loading text.
  const isReading = query?.isLoading || (query?.isError && query.isFetching);
  if (query?.isError && !isReading) {
    return (
      <TouchableWithoutFeedback onPress={() => void query.refetch()}>
        <Text style={[styles.line, style, styles.again]}>加载失败，点击重试</Text>
      </TouchableWithoutFeedback>
    );
  }
  // Without a query only `emptyText` is left to show.
  const text = isReading ? '正在加载...' : emptyText;
  return !!text && <Text style={[styles.line, style]}>{text}</Text>;
}

const styles = StyleSheet.create({
  line: { paddingHorizontal: 12, paddingBottom: 10, fontSize: 13, color: colors.hint },
  again: { color: colors.primary },
});
