import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/** Says what a permission is for while the system's own dialog is open. */
export function PermissionDescription({ route }: { route: { params?: { title?: string; message?: string } } }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top + 16 }]}>
      <Text style={styles.title}>{route.params?.title}</Text>
      <Text style={styles.message}>{route.params?.message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#FFFFFF', paddingHorizontal: 20, gap: 8 },
  title: { fontSize: 15, fontWeight: 'bold', color: '#000E18' },
  message: { fontSize: 14, lineHeight: 22, color: '#666666' },
});
