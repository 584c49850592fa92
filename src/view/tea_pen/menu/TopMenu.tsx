/*
 * Floats a close button, a fold button and the page tools between them over a full-screen page.
 * The fold state lives here; everything else comes from the caller, partly renamed on its way to
 * `PenStrokesMenu`: `pageIndex` becomes `index` and `cleanAction` becomes `onCleanStroke`, while
 * `total`, `onPageChange` and the rest travel in `menu`.
 */
import { useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { close_icon, fold_arrow_images } from '@/ui/images';
import { PenStrokesMenu, type PenStrokesMenuProps } from './PenStrokesMenu';

interface TopMenuProps extends Pick<
  PenStrokesMenuProps,
  'isZoom' | 'isShowBrush' | 'isShowSvg' | 'hideColorAndWidth' | 'hidePage'
> {
  hideControl?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  backAction?: () => void;
  cleanAction?: (isHistory: boolean) => void;
  total?: number;
  pageIndex?: number;
  onPageChange?: (index: number) => void;
}

/** The bar over a page that fills the screen; its tools stay folded until they are wanted. */
export function TopMenu({
  hideControl,
  containerStyle,
  backAction,
  cleanAction,
  pageIndex = 0,
  isShowBrush = true,
  isShowSvg = true,
  hidePage = true,
  ...menu
}: TopMenuProps) {
  const [isFolded, setFolded] = useState(true);
  // Must stay below `useState`, since hooks have to run on every render. The fold state outlives
  // the hiding, so the bar comes back as it was.
  if (hideControl) return null;
  // `box-none` lets touches between the buttons reach the page underneath; without it the bar
  // would swallow them.
  return (
    <View style={[styles.bar, containerStyle]} pointerEvents="box-none">
      <ButtonImage
        source={close_icon}
        accessibilityLabel="关闭"
        style={styles.icon}
        containerStyle={styles.button}
        onPress={() => backAction?.()}
      />
      <View style={styles.menu} pointerEvents="box-none">
        {!isFolded && (
          <View style={[styles.tools, !hidePage && styles.wide]}>
            <PenStrokesMenu
              {...menu}
              isShowBrush={isShowBrush}
              isShowSvg={isShowSvg}
              hidePage={hidePage}
              index={pageIndex}
              onCleanStroke={cleanAction}
            />
          </View>
        )}
      </View>
      <ButtonImage
        source={fold_arrow_images[isFolded ? 0 : 1]}
        accessibilityLabel={isFolded ? '展开工具' : '收起工具'}
        style={styles.icon}
        containerStyle={styles.button}
        onPress={() => setFolded(!isFolded)}
      />
    </View>
  );
}

const floating = {
  backgroundColor: colors.white,
  shadowColor: colors.text,
  shadowOpacity: 0.14,
  shadowRadius: 6,
  shadowOffset: { width: 0, height: 1 },
  elevation: 3,
};

/**
 * The bar sets no `top`, so `containerStyle` can place it. `wide` applies only with the page row,
 * whose hint stretches over whatever width is left.
 */
const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 12, right: 12, flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  button: { ...floating, width: 40, height: 40, borderRadius: 20 },
  icon: { width: 18, height: 18 },
  menu: { flex: 1, alignItems: 'flex-end' },
  tools: { ...floating, borderRadius: 20, maxWidth: '100%' },
  wide: { width: 380 },
});
