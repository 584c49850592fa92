/*
 * Draws a tappable strip that leads to the upload screen, and draws nothing unless someone is
 * signed in and the store counts waiting data.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { useIsLogin } from '@/store/loginState';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { tones } from '@/ui/colors';
import { arrow_right } from '@/ui/images';
import { upload } from '@/ui/images/tab';

/** Says that writing of the pen still waits for its upload. */
export function StuUploadPromp() {
  const isLogin = useIsLogin();
  // Selects a boolean and not the count, so a fall from 5 to 4 causes no new render; only reaching
  // or leaving 0 does.
  const isWaiting = useSelector(({ smart_pen }) => smart_pen.waitUploadData > 0);
  // Stands below both hooks, since React needs the same hooks in the same order on each render.
  if (!isLogin || !isWaiting) return null;
  return (
    <TouchableWithoutFeedback onPress={() => navigate('UploadStrokes')}>
      <View style={styles.strip}>
        <Image source={upload} style={styles.icon} />
        <Text style={styles.text}>您的笔迹正在上传，请稍后</Text>
        <Image source={arrow_right} style={styles.arrow} />
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  strip: {
    height: 36,
    marginTop: 12,
    marginHorizontal: 12,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: tones.orange.backgroundColor,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: 22, height: 22 },
  text: { flex: 1, marginLeft: 8, fontSize: 14, color: tones.orange.color },
  arrow: { width: 16, height: 16 },
});
