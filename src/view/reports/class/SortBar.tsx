/*
 * Lets the user order the question report by accuracy or by number, and reverse it. It keeps no
 * state of its own: both settings live in the report slice, where the question list reads them
 * too, so a tap reaches the list through the store.
 */
import { StyleSheet, Text, View } from 'react-native';
import { changeReverseOrder, changeSortByAccuracy } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { sunxu } from '@/ui/images';
import { Radios } from '@/ui/rows/Radios';
import { reportStyles } from '../reportStyles';

// prettier-ignore
const orders: [string, boolean][] = [['按正确率', true], ['按题号', false]];

/**
 * The radios and the icon dispatch separately. The icon sends the opposite of the value now shown,
 * and its tint tells whether the reversal is on.
 */
export function SortBar() {
  const { sortByAccuracy, reverseOrder } = useSelector(({ report }) => report);
  return (
    <View style={styles.bar}>
      <Text style={[reportStyles.grey, styles.label]}>排序方式</Text>
      <Radios choices={orders} value={sortByAccuracy} onChange={(chosen) => dispatch(changeSortByAccuracy(chosen))} />
      <ButtonImage
        source={sunxu}
        accessibilityLabel="倒序"
        style={[styles.icon, { tintColor: reverseOrder ? colors.primary : colors.hint }]}
        containerStyle={styles.reverse}
        onPress={() => dispatch(changeReverseOrder(!reverseOrder))}
      />
    </View>
  );
}

/**
 * The automatic left margin pushes the reversing button to the far end of the bar.
 */
const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    marginTop: 6,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: colors.page,
  },
  label: { flexShrink: 0 },
  reverse: { width: 48, alignSelf: 'stretch', marginLeft: 'auto' },
  icon: { width: 16, height: 16 },
});
