import { use, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { TapBesideContext } from '@/popup/host/TapBesideContext';
import { colors } from '@/ui/colors';
import { Backdrop } from '@/ui/layout/Backdrop';

interface AlertFrameProps {
  /** What the back key does; none: the popup must be answered. */
  hide?: () => void;
  /** Of the white box. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
  /** Stands under the box. */
  below?: ReactNode;
}

/** The frame of every centred popup. */
export function AlertFrame({ hide, style, children, below }: AlertFrameProps) {
  useBackKeyCloses(hide);
  const tapBeside = use(TapBesideContext);
  return (
    <View style={styles.screen} pointerEvents="box-none">
      {tapBeside && <Backdrop onPress={tapBeside} />}
      <View style={[styles.box, style]}>{children}</View>
      {below}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingVertical: 24, alignItems: 'center', justifyContent: 'center', gap: 20 },
  box: { maxHeight: '100%', flexShrink: 1, borderRadius: 16, backgroundColor: colors.white },
});
