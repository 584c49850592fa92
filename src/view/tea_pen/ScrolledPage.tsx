import { useEffect, useRef, useState, type RefObject } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { scrollToLine } from '@/domain/pageLayout';
import { useStoredFlag } from '@/platform/storage';
import { useSelector } from '@/store/store';
import { PenStrokesCanvas, type PenStrokesCanvasProps } from './PenStrokesCanvas';

interface LineProps {
  scroll: RefObject<ScrollView | null>;
  pageHeight?: number;
  canvasHeight: number;
  screenHeight: number;
}

/** Keeps the line being written on the screen; a component of its own, as it is drawn anew with every millimetre. */
function WrittenLine({ scroll, pageHeight, canvasHeight, screenHeight }: LineProps) {
  const y = useSelector(({ smart_pen }) => Math.ceil(smart_pen.realTimeReceivePenPointData?.y ?? 0));
  useEffect(() => {
    if (!pageHeight || canvasHeight <= 0) return;
    scroll.current?.scrollTo({ y: scrollToLine(y, pageHeight, canvasHeight, screenHeight), animated: true });
  }, [scroll, y, pageHeight, canvasHeight, screenHeight]);
  return null;
}

/** A page that scrolls by itself to what is written on it; fitted to the room's height it stands in the middle. */
export function ScrolledPage(props: Omit<PenStrokesCanvasProps, 'onLayout'> & { maxHeight: number }) {
  const { pageData, maxHeight } = props;
  const window = useWindowDimensions();
  const scroll = useRef<ScrollView>(null);
  const [canvasHeight, setCanvasHeight] = useState(window.height);
  const [screenHeight, setScreenHeight] = useState(window.height);
  const [isFitted] = useStoredFlag(SwitchMatchSizeKey);
  return (
    <ScrollView
      ref={scroll}
      showsVerticalScrollIndicator={false}
      style={styles.area}
      contentContainerStyle={{ paddingTop: isFitted ? Math.max(0, (maxHeight - canvasHeight) / 2) : 0 }}
      onLayout={({ nativeEvent }) => setScreenHeight(nativeEvent.layout.height)}
    >
      <PenStrokesCanvas
        {...props}
        onLayout={(height) => {
          if (pageData?.width && pageData.height) setCanvasHeight(height);
        }}
      />
      <WrittenLine pageHeight={pageData?.height} {...{ scroll, canvasHeight, screenHeight }} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ area: { flex: 1 } });
