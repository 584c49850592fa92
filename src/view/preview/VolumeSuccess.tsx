import { StyleSheet, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { openShareView } from '@/service/share/ShareView';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** A paper was made: look at it, or share and print it. */
export default function VolumeSuccess() {
  const paper = useParams('VolumeSuccess');
  return (
    <SuccessPage title="出卷成功!" hint="您可以在错题管理-我的错卷 中核对答案并再次标错。">
      <View style={styles.buttons}>
        <Button
          title="查看预览"
          enabled
          onPress={() => navigate('PreviewPdf', { ...paper })}
          containStyle={[styles.button, styles.preview]}
          textStyle={styles.previewText}
        />
        <Button
          title="分享打印"
          enabled
          onPress={() => openShareView(paper)}
          containStyle={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
    </SuccessPage>
  );
}

const styles = StyleSheet.create({
  buttons: { marginTop: 40, flexDirection: 'row', gap: 16 },
  button: { width: 140 },
  buttonText: { fontSize: 16 },
  preview: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.primary },
  previewText: { fontSize: 16, color: colors.primary },
});
