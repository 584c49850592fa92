import { StyleSheet, View } from 'react-native';
import { restartIfReplaced } from '@/platform/device/appControl';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

interface NotOpenedProps {
  retry: () => void;
  /** For a screen that has its own way back, which is missing with it. */
  leave?: () => void;
}

/** In place of a screen that could not be loaded or drawn. */
export const NotOpened = ({ retry, leave }: NotOpenedProps) => (
  <View style={styles.page}>
    <EmptyComponent title="页面没有打开，请检查网络后重试" />
    <Button
      title="重试"
      enabled
      onPress={() => void restartIfReplaced().then((restarts) => restarts || retry())}
      containStyle={styles.button}
    />
    {leave && <Button title="返回" enabled onPress={leave} containStyle={styles.button} />}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: colors.white },
  button: { width: 160, marginTop: 24 },
});
