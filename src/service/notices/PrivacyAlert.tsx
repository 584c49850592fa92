/*
 * Asks for consent to the service agreement and the privacy policy before the app is used. Each
 * document's name is a link that opens the text in a preview sheet over the notice, so reading it
 * answers nothing. Agreeing stores a flag under vertyPrivacyShowKey, and the checks for
 * maintenance and for updates read that same flag and show nothing before it is set. Refusing
 * tries to leave the app and stores nothing.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { AppType } from '@/platform/appType';
import { agreement1, agreement2 } from '@/platform/clientTexts';
import { exitApp } from '@/platform/device/appControl';
import { storage } from '@/platform/storage/storage';
import { AlertFrame } from '@/popup/alerts/AlertFrame';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { previewPrivacy } from './PrivacyPreview';

export const privacyAlertComponentName = 'PrivacyAlert';

const welcome = AppType({ xq: '欢迎使用禾川学伴！', xqteacher: '欢迎使用禾川学伴老师！' });

const DocumentLink = ({ title, uri }: { title: string; uri: string }) => (
  <Text style={styles.link} accessibilityRole="link" onPress={() => previewPrivacy({ title, uri })}>
    《{title}》
  </Text>
);

/** Asks for consent at every start until the user agrees; whoever refuses leaves the app. */
function PrivacyAlert({ hideThen }: PopupProps) {
  // A truthy result of exitApp() ends it here. A falsy one means the app stays open, so the toast
  // says that consent is needed; the notice isn't hidden, and both buttons can still be pressed.
  const refuse = () => void (exitApp() || Toast.error('点击“同意”后才能使用'));
  // The write is handed to hideThen instead of running beside it, so the notice goes first. Any
  // non-empty text counts as consent for the readers of this key, which test only whether it is
  // truthy.
  const agree = () => hideThen(() => storage.set(vertyPrivacyShowKey, '1'));
  // The frame gets no hide, which leaves the two buttons as the only answers.
  return (
    <AlertFrame style={styles.card}>
      <Text style={styles.title} accessibilityRole="header" aria-level={2}>
        服务协议和隐私政策
      </Text>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.texts}>
        <Text style={styles.text}>{welcome}</Text>
        <Text style={styles.text}>
          请您务必审慎阅读、充分理解
          <DocumentLink title="用户服务协议" uri={agreement1} />和
          <DocumentLink title="用户隐私政策" uri={agreement2} />
          各条款，包括但不限于：访问网络、判断网络状态、访问相机或相册、读写存储卡、获取手机设备码和位置信息等权限。
        </Text>
        <Text style={styles.text}>您可以在 “设置”中查看、变更、删除个人信息并管理您的授权。</Text>
        <Text style={styles.text}>点击“同意”，我们一起用科技提高效率，实现教育减负增效！</Text>
      </ScrollView>
      <View style={styles.buttons}>
        <Button
          title="拒绝"
          enabled
          onPress={refuse}
          containStyle={[styles.button, styles.refuse]}
          textStyle={styles.refuseText}
        />
        <Button title="同意" enabled onPress={agree} containStyle={styles.button} textStyle={styles.buttonText} />
      </View>
    </AlertFrame>
  );
}

export const showPrivacyAlert = defineAlert(privacyAlertComponentName, PrivacyAlert, { keyboardMode: -1 });

const styles = StyleSheet.create({
  card: { width: 300, padding: 20, gap: 8 },
  // What doesn't fit a phone held sideways scrolls; the buttons stay in sight.
  scroll: { flexGrow: 0, flexShrink: 1 },
  texts: { gap: 8 },
  title: { marginBottom: 6, fontSize: 18, fontWeight: 'bold', color: colors.text, textAlign: 'center' },
  text: { fontSize: 14, lineHeight: 22, color: colors.text },
  link: { color: colors.primary },
  buttons: { marginTop: 12, flexDirection: 'row', justifyContent: 'space-between' },
  button: { width: 122, height: 40 },
  buttonText: { fontSize: 16 },
  refuse: { backgroundColor: colors.line },
  refuseText: { fontSize: 16, color: colors.secondary },
});
