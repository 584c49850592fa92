import { useRef } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { saveToAlbum } from '@/platform/media/album';
import { captureView } from '@/platform/media/viewShot';
import { defineSheet } from '@/popup/define';
import { OptionSheet } from '@/popup/OptionSheet';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { weixin_qrcode } from '@/ui/images/setting';

export const chooseSaveImageComponentName = 'ChooseSaveImage';
const chooseSaveImage = defineSheet(chooseSaveImageComponentName, OptionSheet);

/** The customer service's QR code, for those who look at it with another phone or keep it. */
export default function WxPublish() {
  const picture = useRef<View>(null);

  async function save() {
    const path = await captureView(picture);
    await PermissionHelper.requestPhotoPermission();
    await saveToAlbum(path);
    Toast.success('已保存到相册');
  }
  function offerToSave() {
    chooseSaveImage({
      options: ['保存到手机相册'],
      // What the system refuses to keep, it has told the user itself.
      choose: () => void save().catch(() => undefined),
    });
  }
  return (
    <View style={styles.page}>
      <Pressable onLongPress={offerToSave} accessibilityLabel="企业微信客服二维码">
        <View ref={picture} collapsable={false}>
          <Image source={weixin_qrcode} style={styles.code} />
        </View>
      </Pressable>
      <Text style={styles.hint}>长按二维码可保存到相册</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 48, alignItems: 'center', backgroundColor: colors.white },
  code: { width: 164, height: 164 },
  hint: { marginTop: 16, fontSize: 13, color: colors.hint },
});
