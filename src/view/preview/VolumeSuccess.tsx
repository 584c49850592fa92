import { useRoute, type RouteProp } from '@react-navigation/native';
import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { openSheet } from '@/popup/open';
import { ShareView, shareViewComponentName, type PaperDocument } from '@/service/share/ShareView';
import { Button } from '@/ui/Button';
import { colors } from '@/ui/colors';
import { publish_success } from '@/ui/images';

/** A paper was made: look at it, or share and print it. */
export default function VolumeSuccess() {
  const paper = useRoute<RouteProp<{ VolumeSuccess: PaperDocument }>>().params;
  return (
    <View style={styles.page}>
      <Image source={publish_success} style={styles.picture} />
      <Text style={styles.title}>出卷成功!</Text>
      <Text style={styles.hint}>您可以在错题管理-我的错卷 中核对答案并再次标错。</Text>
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
          onPress={() => openSheet(shareViewComponentName, ShareView, paper)}
          containStyle={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 80, paddingHorizontal: 24, backgroundColor: colors.white },
  picture: { width: 56, height: 56 },
  title: { marginTop: 20, fontSize: 20, fontWeight: 'bold', color: colors.text },
  hint: { marginTop: 12, fontSize: 14, lineHeight: 22, color: colors.hint, textAlign: 'center' },
  buttons: { marginTop: 40, flexDirection: 'row', gap: 16 },
  button: { width: 140 },
  buttonText: { fontSize: 16 },
  preview: { backgroundColor: colors.white, borderWidth: 1, borderColor: colors.primary },
  previewText: { fontSize: 16, color: colors.primary },
});
