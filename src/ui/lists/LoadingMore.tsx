/*
 * Draws one fixed line for the given status, or an empty view without a height.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';

/**
 * The values are indices into `texts`, so both must keep the same order.
 */
export enum LoadingMoreStatus {
  hide = 0,
  loading = 1,
  nomore = 2,
  compelete = 3,
}

const texts = ['', '正在加载...', '没有更多数据了', '加载完毕'];

/** The footer of a paged list. */
export const LoadingMore = ({ status }: { status: LoadingMoreStatus }) => (
  <View style={status !== LoadingMoreStatus.hide && styles.box}>
    {status !== LoadingMoreStatus.hide && <Text style={styles.text}>{texts[status]}</Text>}
  </View>
);

const styles = StyleSheet.create({
  box: { width: '100%', height: 30, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, color: colors.hint },
});
