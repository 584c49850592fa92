/*
 * Shows a strip saying that the network is unusable when it is unreachable or of a slow
 * generation. A signed-in development build shows the strip at other times too, with the state of
 * the socket. The banner is a component of its own, so that network and socket are watched only
 * once the stored consent exists.
 */
import { StyleSheet, Text, View } from 'react-native';
import { vertyPrivacyShowKey } from '@/config/storageKeys';
import { useNetwork } from '@/platform/net/network';
import { useStoredText } from '@/platform/storage/storage';
import { useIsLogin } from '@/store/loginState';
import { isDev } from '@/store/serverType';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';

/** By the socket's ready state. */
const socketTexts = ['正在链接中', '已经链接并且可以通讯', '连接正在关闭', '连接已关闭或者没有链接成功'];
const tooSlow = ['2g', '3g'];

/** Says when the network is no use, once the privacy notice is accepted; in a development build also how the socket is. */
export function NetInfo() {
  const [consent] = useStoredText(vertyPrivacyShowKey);
  return !!consent && <Banner />;
}

function Banner() {
  const { reachable, generation } = useNetwork();
  const isLogin = useIsLogin();
  const readyState = useSelector(({ socket }) => socket.readyState);
  // A slow generation counts as unreachable: "3g" gives false whatever `reachable` says, while an
  // unknown generation leaves the decision to `reachable`.
  const isReachable = tooSlow.includes(generation ?? '') ? false : reachable;
  if (isReachable && !(isDev && isLogin)) return null;
  return (
    <TouchableWithoutFeedback>
      <View style={styles.strip} role="status">
        <Text style={styles.text}>
          {isReachable === false ? '当前网络不通畅，请切换网络' : socketTexts[readyState % socketTexts.length]}
        </Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  strip: { height: 30, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFBEB' },
  text: { fontSize: 12, color: '#FFC405' },
});
