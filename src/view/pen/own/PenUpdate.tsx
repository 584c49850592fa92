/*
 * Shown after an update is started from a pen's card. It only reads the store and starts nothing
 * itself, so opening it alone updates no pen.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { launch_screen } from '@/ui/images';

/** What the pen says of its new firmware while it takes it in. */
export default function PenUpdate() {
  // Undefined until there is progress to report. The `||` below puts the general text in place of
  // an empty message too.
  const message = useSelector(({ smart_pen }) => smart_pen.updateProgress?.otaUpdateMsg);
  return (
    <View style={styles.page}>
      <Image source={launch_screen()} style={styles.picture} resizeMode="contain" />
      <Text style={styles.warning}>正在升级，请勿关闭app以及智能笔</Text>
      <Text style={styles.message}>{message || '正在升级固件'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white },
  picture: { width: 200, height: 208, marginBottom: 32 },
  warning: { fontSize: 16, color: colors.text },
  message: { marginTop: 12, fontSize: 16, color: colors.primary },
});
