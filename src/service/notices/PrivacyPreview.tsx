/*
 * Shows one document from its address in a sheet that takes 85% of the height, with the title and
 * a cross above it. The cross and the frame share the same hide, so either way out leads back to
 * what lies beneath.
 */
import { StyleSheet } from 'react-native';
import { AlertTitle } from '@/popup/alerts/AlertTitle';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { WebDocument } from '@/ui/content/WebDocument';
import { close } from '@/ui/images';

export const privacyPreviewComponentName = 'PrivacyPreview';

/** One of the documents that the user agrees to. */
function PrivacyPreview({ title, uri, hide }: { title: string; uri: string } & PopupProps) {
  // The drawn cross is only 16 wide; its container of 60 by 45 fills the width that the title row
  // is given.
  const cross = (
    <ButtonImage
      source={close}
      accessibilityLabel="关闭"
      style={styles.cross}
      containerStyle={styles.close}
      onPress={hide}
    />
  );
  return (
    <SheetFrame hide={hide} header={<AlertTitle title={title} left={cross} width={60} />} style={styles.panel}>
      <WebDocument uri={uri} />
    </SheetFrame>
  );
}

export const previewPrivacy = defineSheet(privacyPreviewComponentName, PrivacyPreview, { keyboardMode: -1 });

const styles = StyleSheet.create({
  panel: { height: '85%' },
  close: { width: 60, height: 45 },
  cross: { width: 16, height: 16 },
});
