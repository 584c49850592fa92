import { Image, StyleSheet, Text, View } from 'react-native';
import { system } from '@/platform/device/system';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { wechat } from '@/ui/images';

export const chooseShareComponentName = 'ChooseShare';

interface ChooseShareProps extends PopupProps {
  share?: () => void;
}

/** One place to share to; what that means is the caller's. */
const ChooseShare = ({ share, hide }: ChooseShareProps) => (
  <SheetFrame hide={hide} header={null}>
    <View style={styles.content}>
      <TouchableWithoutFeedback onPress={() => share?.()}>
        <View style={styles.target}>
          <Image source={wechat} style={styles.icon} />
          <Text style={styles.name}>分享到微信</Text>
        </View>
      </TouchableWithoutFeedback>
    </View>
  </SheetFrame>
);

export const chooseShare = defineSheet(chooseShareComponentName, ChooseShare);

const styles = StyleSheet.create({
  content: { height: system.os === 'ios' ? 202 : 220, alignItems: 'center', justifyContent: 'center' },
  target: { alignItems: 'center', gap: 10 },
  icon: { width: 50, height: 50 },
  name: { fontSize: 14, color: colors.text },
});
