import { StyleSheet, Text, View } from 'react-native';
import { changeReverseOrder, changeSortByAccuracy } from '@/store/slices/report';
import { dispatch, useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { sunxu } from '@/ui/images';
import { CheckMark } from '@/ui/rows/CheckMark';
import { reportStyles } from '../reportStyles';

const orders = [
  { title: '按正确率', byAccuracy: true },
  { title: '按题号', byAccuracy: false },
];

export function SortBar() {
  const { sortByAccuracy, reverseOrder } = useSelector(({ report }) => report);
  return (
    <View style={styles.bar}>
      <Text style={reportStyles.grey}>排序方式</Text>
      {orders.map(({ title, byAccuracy }) => (
        <TouchableWithoutFeedback
          key={title}
          wait={0}
          accessibilityRole="radio"
          accessibilityState={{ checked: byAccuracy === sortByAccuracy }}
          onPress={() => dispatch(changeSortByAccuracy(byAccuracy))}
        >
          <View style={styles.choice}>
            <CheckMark checked={byAccuracy === sortByAccuracy} size={14} />
            <Text style={reportStyles.grey}>{title}</Text>
          </View>
        </TouchableWithoutFeedback>
      ))}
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

const styles = StyleSheet.create({
  bar: {
    height: 32,
    marginTop: 6,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    backgroundColor: colors.page,
  },
  choice: { height: '100%', flexDirection: 'row', alignItems: 'center', gap: 4 },
  reverse: { width: 48, height: '100%', marginLeft: 'auto' },
  icon: { width: 16, height: 16 },
});
