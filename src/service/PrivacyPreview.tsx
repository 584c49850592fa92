/*
 * Shows a web document in a bottom sheet, with a thin bar across it while it loads. The page
 * reports its progress into state, the bar's width follows, and the cross closes the sheet by its
 * registered name.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebPage } from '@/platform/WebPage';
import { AlertTitle } from '@/popup/AlertTitle';
import { BottomSheet } from '@/popup/BottomSheet';
import { SheetFrame } from '@/popup/SheetFrame';
import { ButtonImage } from '@/ui/ButtonImage';
import { colors } from '@/ui/colors';
import { close } from '@/ui/images';

export const privacyPreviewComponentName = 'PrivacyPreview';

const hide = () => BottomSheet.hide(privacyPreviewComponentName);

/** One of the documents that the user agrees to. */
export function PrivacyPreview({ title, uri }: { title: string; uri: string }) {
  // A fraction: 0.4 draws the bar 40% wide, and from 1 on the bar is gone.
  const [progress, setProgress] = useState(0);
  const cross = (
    <ButtonImage source={close} accessibilityLabel="关闭" style={styles.cross} containerStyle={styles.close} onPress={hide} />
  );
  return (
    <SheetFrame hide={hide} header={<AlertTitle title={title} left={cross} width={60} />} style={styles.panel}>
      <WebPage uri={uri} onProgress={setProgress} />
      {progress < 1 && <View style={[styles.progress, { width: `${progress * 100}%` }]} />}
    </SheetFrame>
  );
}

/**
 * The bar's `top` equals the height of the cross's container, 45, so it lies just under it; change
 * the two together.
 */
const styles = StyleSheet.create({
  panel: { height: '85%' },
  close: { width: 60, height: 45 },
  cross: { width: 16, height: 16 },
  progress: { position: 'absolute', top: 45, height: 2, backgroundColor: colors.primary },
});
