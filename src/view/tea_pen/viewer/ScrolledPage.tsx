/*
 * Puts the canvas of a page into a scroll view and lays a reload button over it. The canvas and
 * the scroll view report their heights into state; these place the page, position the button and
 * tell `WrittenLine` how far to scroll. The canvas also reports whether a request is running,
 * which the button shows.
 */
import { useRef, useState, type RefObject } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { useStoredFlag } from '@/platform/storage/storage';
import { useRoom } from '@/ui/layout/room';
import { PenStrokesCanvas, type PenStrokesCanvasProps } from '../canvas/PenStrokesCanvas';
import { ReloadButton } from '../canvas/ReloadButton';
import type { PenStrokesCanvasHandle } from '../canvas/usePageViews';
import { WrittenLine } from './WrittenLine';

/**
 * The omitted props are set here, and a caller's own would be lost. `ref` comes back as an object
 * ref only, because the reload button reads its `current`.
 */
export interface ScrolledPageProps extends Omit<PenStrokesCanvasProps, 'ref' | 'onLayout' | 'requestStateCallback'> {
  ref?: RefObject<PenStrokesCanvasHandle | null>;
  maxHeight: number;
  /** false: it stays where the user scrolls it. */
  followsPen?: boolean;
  /** How far above the lower edge the reload button stands; at least so far that `PageButtons` have room. */
  reloadAbove?: number;
}

/** A page that scrolls by itself to what is written on it; fitted to the room's height it stands in the middle. */
export function ScrolledPage({
  ref,
  followsPen = true,
  isShowReload = true,
  reloadAbove = 160,
  ...props
}: ScrolledPageProps) {
  // Both are read from `props` without being taken out, so the canvas still receives them through
  // the spread.
  const { pageData, maxHeight } = props;
  const window = useRoom();
  const scroll = useRef<ScrollView>(null);
  const ownCanvas = useRef<PenStrokesCanvasHandle>(null);
  // Without a ref from the caller the reload button still needs a handle on the canvas.
  const canvas = ref ?? ownCanvas;
  // Until the canvas has reported its height, the room's height stands in for it.
  const [canvasHeight, setCanvasHeight] = useState(window.height);
  const [screenHeight, setScreenHeight] = useState(window.height);
  const [isRequesting, setRequesting] = useState(false);
  const [isFitted] = useStoredFlag(SwitchMatchSizeKey);
  // With `maxHeight` 800 and a canvas of 600 a fitted page gets 100 of padding above it. A canvas
  // of 900 would give -50, which is raised to 0 so that the top isn't pushed out of reach.
  return (
    <View style={styles.area}>
      <ScrollView
        ref={scroll}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingTop: isFitted ? Math.max(0, (maxHeight - canvasHeight) / 2) : 0 }}
        onLayout={({ nativeEvent }) => setScreenHeight(nativeEvent.layout.height)}
      >
        <PenStrokesCanvas
          {...props}
          ref={canvas}
          requestStateCallback={setRequesting}
          onLayout={(height) => {
            // A page without a width or height has no proportions yet, so its layout doesn't
            // replace the last height.
            if (pageData?.width && pageData.height) setCanvasHeight(height);
          }}
        />
        {followsPen && (
          <WrittenLine
            pageHeight={pageData?.height}
            scroll={scroll}
            canvasHeight={canvasHeight}
            screenHeight={screenHeight}
          />
        )}
      </ScrollView>
      {isShowReload && (
        <ReloadButton
          top={screenHeight - reloadAbove}
          isRequesting={isRequesting}
          onPress={() => canvas.current?.reloadPointData()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
