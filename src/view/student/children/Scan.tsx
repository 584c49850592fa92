/*
 * Gets the text of a QR code from the camera or from a picked picture, and passes both through
 * `scanSuccess`. That turns the text into an id, refuses it if there is none, or else leaves the
 * screen and starts the query with the route's class parameters. `restsUntil` is the shared gate
 * that keeps the camera from reporting again too soon.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { codeIdOf } from '@/domain/classes/scannedCode';
import type { PickedImage } from '@/domain/shell/pickedImage';
import { goBack } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useParams } from '@/nav/useParams';
import { qrcodeManager } from '@/platform/media/qrcode';
import { QrScanner } from '@/platform/media/QrScanner';
import { Toast } from '@/popup/Toast';
import { ImagePickerHelper } from '@/service/pictures/imagePicker';
import { refuseCode, useQueryOneQrcodeMutation } from '@/service/scan/scannedCode';
import { colors } from '@/ui/colors';

/** For the camera to leave a refused code alone while the user reads why. */
const rest = 2000;

/** Reads a QR code with the camera or from a picture; what follows shows over the screen below. */
export default function Scan() {
  const { classId, className, isSave } = useParams('Scan');
  const navigation = useNavigation();
  // A ref, because the camera callback needs the newest value at once and no redraw depends on it.
  // The start value 0 lets the first code through.
  const restsUntil = useRef(0);

  function scanSuccess(text: string) {
    const id = codeIdOf(text);
    // Set before anything else, since the camera may report the same code again. A code refused at
    // 10000 blocks the camera until 12000; an accepted one blocks it for good, so one scan leads
    // to one `goBack` and one query.
    restsUntil.current = id ? Infinity : Date.now() + rest;
    if (!id) return refuseCode();
    goBack();
    useQueryOneQrcodeMutation.start({ id, classId, className, isSave });
  }
  async function readPicture(images: PickedImage[]) {
    const path = images[0]?.path.replaceAll('file://', '');
    // A missing path and a failed decoding both end up as no text, and so in the same toast below.
    const text = path && (await qrcodeManager.scanImage(path).catch(() => ''));
    // Decoding takes time, and the camera may have accepted a code or the user may have left
    // meanwhile. Going on would then call `goBack` on a different screen.
    if (!navigation.isFocused()) return;
    if (text) scanSuccess(text);
    else Toast.error('识别失败，请选择二维码区域后重新扫描。');
  }
  useHeaderButton('相册', () => void ImagePickerHelper.openPicker({ success: (images) => void readPicture(images) }));

  return (
    <View style={styles.page}>
      <QrScanner
        active
        onCode={(text) => {
          // The pause holds for the camera only; a picture picked during it is still read.
          if (Date.now() >= restsUntil.current) scanSuccess(text);
        }}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.frame} pointerEvents="none">
        {corners.map((corner) => (
          <View key={corner} style={[styles.corner, styles[corner]]} />
        ))}
      </View>
      <Text style={styles.hint}>将二维码放入框内，即可自动扫描</Text>
    </View>
  );
}

/**
 * Each name is also a key in `styles`, and `as const` keeps the names literal so that
 * `styles[corner]` type-checks. A renamed corner has to change in both places.
 */
const corners = ['topLeft', 'topRight', 'bottomLeft', 'bottomRight'] as const;
const line = 4;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.black, alignItems: 'center', justifyContent: 'center' },
  frame: { width: 250, height: 250 },
  corner: { position: 'absolute', width: 28, height: 28, borderColor: colors.primary },
  topLeft: { top: 0, left: 0, borderTopWidth: line, borderLeftWidth: line },
  topRight: { top: 0, right: 0, borderTopWidth: line, borderRightWidth: line },
  bottomLeft: { bottom: 0, left: 0, borderBottomWidth: line, borderLeftWidth: line },
  bottomRight: { bottom: 0, right: 0, borderBottomWidth: line, borderRightWidth: line },
  hint: { marginTop: 28, fontSize: 14, color: colors.white },
});
