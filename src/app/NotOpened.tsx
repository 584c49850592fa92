import { StyleSheet, View } from 'react-native';
import { restartIfReplaced } from '@/platform/device/appControl';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

/** In place of a screen that could not be loaded or drawn. */
export const NotOpened = ({ retry }: { retry: () => void }) => (
  <View style={styles.page}>
    <EmptyComponent title="页面没有打开，请检查网络后重试" />
    <Button
      title="重试"
      enabled
      onPress={() => void restartIfReplaced().then((restarts) => restarts || retry())}
      containStyle={styles.button}
    />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.white },
  button: { width: 160, marginTop: 24 },
});
