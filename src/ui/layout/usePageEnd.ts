import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { columnWidths } from './column';

/** Where a button stands that stays in sight at the end of a screen. */
export function usePageEnd() {
  const { bottom } = useSafeAreaInsets();
  return [styles.end, { marginBottom: bottom + 12 }];
}

const styles = StyleSheet.create({
  end: { alignSelf: 'center', width: '92%', maxWidth: columnWidths.form, marginTop: 12 },
});
