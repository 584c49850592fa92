/*
 * Shows in the middle of a page whether `smart_pen` in the store is uploading strokes, with
 * `waitUploadData` in large figures below; it only reads the store, so progress made elsewhere
 * redraws it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';

/** How far the upload of stored writing has come. */
export default function UploadStrokes() {
  const isUploading = useSelector(({ smart_pen }) => smart_pen.isStrokesUploading);
  const waiting = useSelector(({ smart_pen }) => smart_pen.waitUploadData);
  return (
    <View style={styles.page}>
      <Text style={styles.state}>{isUploading ? '正在上传' : '上传完毕'}</Text>
      <Text style={styles.count}>{waiting}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, backgroundColor: colors.white },
  state: { fontSize: 18, color: colors.text },
  count: { fontSize: 40, fontWeight: 'bold', color: colors.primary },
});
