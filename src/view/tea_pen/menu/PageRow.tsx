/*
 * Shows the page number and the count, a hint about swiping, and a button that asks for a page
 * number. Indexes run from 0 in the properties and from 1 on the screen. The row holds no page
 * itself: it reports the wish through `onPageChange` and shows the new number once `index`
 * changes.
 */
import { StyleSheet, Text, View } from 'react-native';
import { clamp } from '@/domain/numbers';
import { inputStudentNumb } from '@/popup/choosers/InputStudentNumb';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';

export interface PageRowProps {
  /** From 0. */
  index?: number;
  total?: number;
  onPageChange?: (index: number) => void;
}

/** Which page of how many is on show, and the way to any other. */
export function PageRow({ index = 0, total = 1, onPageChange }: PageRowProps) {
  // The count given to the input is the number of digits in `total`: 2 for 12 pages, so 40 would
  // still fit and the range has to be enforced on submit.
  const askForPage = () =>
    inputStudentNumb({
      title: '请输入页码',
      count: String(total).length,
      // With 12 pages, 40 becomes 12 and gives index 11; 0 or an empty input becomes 1 and gives
      // index 0.
      submit: (digits) => onPageChange?.(clamp(Number(digits), 1, total) - 1),
    });
  return (
    <View style={styles.row}>
      <Text allowFontScaling={false} style={styles.place}>
        <Text style={styles.current}>{index + 1}</Text>/{total}
      </Text>
      <Text allowFontScaling={false} style={styles.hint} numberOfLines={2}>
        左右滑动可进行翻页
      </Text>
      <TouchableWithoutFeedback onPress={askForPage} accessibilityLabel="输入页码">
        <View style={styles.jump}>
          <Text allowFontScaling={false} style={styles.text}>
            跳转到第
          </Text>
          <View style={styles.pill}>
            <Text allowFontScaling={false} style={styles.current}>
              {index + 1}
            </Text>
          </View>
          <Text allowFontScaling={false} style={styles.text}>
            页
          </Text>
        </View>
      </TouchableWithoutFeedback>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 36, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  place: { fontSize: 14, color: colors.text },
  current: { fontSize: 14, fontWeight: '500', color: colors.primary },
  hint: { flex: 1, marginHorizontal: 6, fontSize: 11, color: colors.hint },
  jump: { height: '100%', flexDirection: 'row', alignItems: 'center' },
  text: { fontSize: 14, color: colors.text },
  pill: {
    minWidth: 34,
    height: 24,
    marginHorizontal: 4,
    paddingHorizontal: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
