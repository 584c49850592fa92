import { StyleSheet } from 'react-native';
import { useStuAppMenus } from '@/service/appMenus';
import { ListStateLine } from '@/ui/lists/ListStateLine';

/** Without the school's list of functions none is shown: this stands in their place, and asks again. */
export function MenusFailure() {
  const { data, query } = useStuAppMenus();
  return !data && query.errorUpdateCount > 0 && <ListStateLine query={query} style={styles.line} />;
}

const styles = StyleSheet.create({ line: { paddingTop: 20, paddingBottom: 20, fontSize: 14, textAlign: 'center' } });
