/*
 * Shows a QR code with a hint below it and lets a long press save it to the album. The press opens
 * a one-option sheet, and choosing that option runs capture, permission request and album write in
 * turn. The ref ties the two halves together, since what gets captured is the view around the
 * image and not the hint.
 */
import { useRef } from 'react';
import { Image, Pressable, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { saveToAlbum } from '@/platform/media/album';
import { captureView } from '@/platform/media/viewShot';
import { defineSheet } from '@/popup/define';
import { OptionSheet } from '@/popup/sheets/OptionSheet';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';

export const chooseSaveImageComponentName = 'ChooseSaveImage';
const chooseSaveImage = defineSheet(chooseSaveImageComponentName, OptionSheet);

interface QrCodePageProps {
  source: ImageSourcePropType;
  label: string;
  hint: string;
}

/** A QR code, for those who look at it with another phone or keep it. */
export function QrCodePage({ source, label, hint }: QrCodePageProps) {
  const picture = useRef<View>(null);

  // Each step waits for the one before, so the success toast appears only when the album has taken
  // the file. A rejection skips the rest and ends in the catch of `offerToSave`.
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
      <Pressable onLongPress={offerToSave} accessibilityLabel={label}>
        <View ref={picture} collapsable={false}>
          <Image source={source} style={styles.code} />
        </View>
      </Pressable>
      <Text style={styles.hint}>{hint}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 48, alignItems: 'center', backgroundColor: colors.white },
  code: { width: 164, height: 164 },
  hint: { marginTop: 20, fontSize: 16, color: colors.secondary },
});
