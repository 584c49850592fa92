import { StyleSheet, Text, View } from 'react-native';
import { pageWithin } from '@/domain/papers/picking';
import type { PageRange } from '@/domain/papers/questionBank';
import { inputStudentNumb } from '@/popup/InputStudentNumb';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';

/** Which page is shown, and the way to another. */
export function TopicChoosePage({ range, onPageChange }: { range: PageRange; onPageChange: (page: number) => void }) {
  const { qbPage = 0, maxPage = 0 } = range;
  const ask = () =>
    inputStudentNumb({
      title: '请输入页码',
      count: String(maxPage).length,
      submit: (digits) => onPageChange(pageWithin(range, Number(digits))),
    });
  return (
    <View style={styles.bar}>
      <Text style={styles.text}>
        <Text style={styles.page}>{qbPage}</Text>/{maxPage}
      </Text>
      <Text style={styles.hint}>左右滑动可进行翻页</Text>
      <Text style={styles.text}>跳转到第</Text>
      <TouchableOpacity accessibilityLabel="跳转页码" onPress={ask} style={styles.pill}>
        <Text style={[styles.text, styles.page]}>{qbPage}</Text>
      </TouchableOpacity>
      <Text style={styles.text}>页</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...column.list, height: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 14, color: colors.text },
  page: { color: colors.primary },
  hint: { flex: 1, marginLeft: 6, fontSize: 12, color: colors.hint },
  pill: {
    width: 48,
    height: 30,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: colors.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
