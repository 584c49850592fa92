/*
 * Shows the app's logo, version and name above rows that lead to web pages, customer service and
 * the hotline. Every row is in the list, and `shown` tells whether it is to appear: website,
 * support chat and hotline need the main brand, the children's policy needs an app that is not the
 * teacher's, and the other two agreements have no condition.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { settings } from '@/config/build';
import { edition, isMainBrand } from '@/config/edition';
import { navigate } from '@/nav/navigation';
import { isTeacher } from '@/platform/appType';
import { agreement1, agreement2 } from '@/platform/clientTexts';
import { system } from '@/platform/device/system';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { showCall } from '@/service/people/callNumber';
import { colors } from '@/ui/colors';
import { logo } from '@/ui/images';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows, type MenuRow } from '@/ui/rows/MenuRows';

/**
 * A row that opens its page inside the app; without a third argument it is shown.
 */
const webPage = (title: string, uri: string, shown = true): MenuRow => ({
  title,
  shown,
  onPress: () => navigate('WebView', { title, uri }),
});

const copyHotline = () => copyToClipboard(`tel:${settings.customerHotline}`, '复制成功');

/**
 * The inner view wraps logo and version alone, so that the version is placed against the logo and
 * not against the whole header.
 */
const AboutHeader = () => (
  <View style={styles.header}>
    <View>
      <Image source={logo} style={styles.logo} />
      <Text style={styles.version}>V{edition.version}</Text>
    </View>
    <Text style={styles.name}>{system.appName}</Text>
  </View>
);

export default function About() {
  return (
    <RowsPage>
      <AboutHeader />
      <MenuRows
        rows={[
          webPage('禾川学伴官网', settings.website, isMainBrand),
          { title: '企业微信客服', shown: isMainBrand, onPress: () => navigate('WxPublish') },
          {
            title: '客服热线',
            detail: settings.customerHotline,
            shown: isMainBrand,
            // `void` drops what `showCall` returns, so the handler itself returns nothing.
            onPress: () => void showCall(),
            onLongPress: copyHotline,
          },
          webPage('用户服务协议', agreement1),
          webPage('用户隐私政策', agreement2),
          webPage('儿童隐私政策', `${settings.website}/agreement?type=2`, !isTeacher()),
        ]}
      />
    </RowsPage>
  );
}

/**
 * The version starts 58 into a logo 75 wide and 8 above it, so it covers the top right corner and
 * sticks out. Its radius of 9 is half the line height of 18, which rounds the ends.
 */
const styles = StyleSheet.create({
  header: { height: 212, alignItems: 'center', justifyContent: 'center', gap: 16 },
  logo: { width: 75, height: 75, borderRadius: 16 },
  version: {
    position: 'absolute',
    left: 58,
    top: -8,
    paddingHorizontal: 7,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: colors.primary,
    fontSize: 11,
    lineHeight: 18,
    color: colors.white,
  },
  name: { fontSize: 18, fontWeight: 'bold', color: colors.text },
});
