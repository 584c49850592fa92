import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/ui/colors';
import { useParams } from './useParams';

/** Says what a permission is for while the system's own dialog is open; whoever opens it removes it after the answer. */
export function PermissionDescription() {
  const { title, message } = useParams('PermissionDescription');
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top + 20 }]}>
      <Text style={styles.title} accessibilityRole="header">
        {title}
      </Text>
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white, paddingHorizontal: 20, gap: 8 },
  title: { fontSize: 15, fontWeight: 'bold', color: colors.text },
  message: { fontSize: 14, lineHeight: 22, color: colors.secondary },
});
