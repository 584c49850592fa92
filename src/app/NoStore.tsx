import { StyleSheet, View } from 'react-native';
import type { NoStoreProps } from '@/platform/launch';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

/** In place of the app, while the phone doesn't give out the key to what is stored. */
export const NoStore = ({ retry, openAnew }: NoStoreProps) => (
  <View style={styles.page}>
    <EmptyComponent title="无法读取手机的安全存储，请重试。重启手机后仍无法读取时，可重新登录，本机的设置会被清除。" />
    <Button title="重试" enabled onPress={retry} containStyle={styles.button} />
    <Button title="重新登录" enabled onPress={openAnew} containStyle={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.white },
  button: { width: 160, marginTop: 24 },
});
