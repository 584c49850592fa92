/*
 * Shows a sheet with a single WeChat button and leaves the sharing to the caller's callback. A
 * press doesn't hide the sheet here.
 */
import { StyleSheet, View } from 'react-native';
import { system } from '@/platform/device/system';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { PictureButton } from '@/ui/buttons/PictureButton';
import { wechat } from '@/ui/images';

export const chooseShareComponentName = 'ChooseShare';

interface ChooseShareProps extends PopupProps {
  /**
   * Without it the button still shows, and a press does nothing.
   */
  share?: () => void;
}

/** One place to share to; what that means is the caller's. */
const ChooseShare = ({ share, hide }: ChooseShareProps) => (
  <SheetFrame hide={hide} title="分享" header={null}>
    <View style={styles.content}>
      <PictureButton title="分享到微信" icon={wechat} onPress={() => share?.()} />
    </View>
  </SheetFrame>
);

export const chooseShare = defineSheet(chooseShareComponentName, ChooseShare);

/**
 * Stands below its use, which works because it is read only on rendering.
 */
const styles = StyleSheet.create({
  content: { height: system.os === 'ios' ? 202 : 220, alignItems: 'center', justifyContent: 'center' },
});
