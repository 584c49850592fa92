import { StyleSheet, View } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { column } from '@/ui/layout/column';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** The end of an upload, with the ways on by their titles. */
export const Uploaded = ({ ways }: { ways: Record<string, () => void> }) => (
  <SuccessPage title="上传成功">
    <View style={[column.form, styles.ways]}>
      {Object.entries(ways).map(([title, go]) => (
        <Button key={title} title={title} enabled onPress={go} />
      ))}
    </View>
  </SuccessPage>
);

const styles = StyleSheet.create({ ways: { marginTop: 48, gap: 16 } });
