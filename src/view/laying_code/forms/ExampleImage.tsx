/*
 * Shows the sample form as a popup that fills the space it is given; a tap or the back key ends it
 * through the same hide.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { defineAlert, type PopupProps } from '@/popup/define';
import { example_form } from '@/ui/images/work';

export const exampleImageComponentName = 'ExampleImage';

/** A sample form; a tap anywhere closes it. */
function ExampleImage({ hide }: PopupProps) {
  useBackKeyCloses(hide);
  // The header view has no content and is there for its label, which screen readers can announce.
  return (
    <Pressable style={styles.screen} accessibilityLabel="关闭示例" onPress={hide}>
      <View accessibilityRole="header" aria-level={2} aria-label="示例表单" />
      <Image source={example_form} style={styles.example} resizeMode="contain" />
    </Pressable>
  );
}

export const showExample = defineAlert(exampleImageComponentName, ExampleImage);

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  example: { width: 300, height: 426 },
});
