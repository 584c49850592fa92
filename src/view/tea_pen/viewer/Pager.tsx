import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';
import { useRoom } from '@/ui/layout/room';
import { ScrolledPage, type ScrolledPageProps } from './ScrolledPage';

interface PagerProps extends Omit<ScrolledPageProps, 'pageData' | 'maxHeight' | 'onEnded'> {
  pages: MaskPageDomain[];
  index: number;
  onPageChange: (index: number) => void;
  /** Of the pager's height, what a fitted page leaves to bars that lie over it. */
  keptFree?: number;
}

const shortestSwipe = 100;

/** One of several pages, in all the room that there is; a swipe turns to the next. */
export function Pager({ pages, index, onPageChange, keptFree = 0, followsPen = true, ...page }: PagerProps) {
  const window = useRoom();
  const [height, setHeight] = useState(window.height);

  function turnPage(distance: number) {
    // The pen's next point leads back to its page.
    if (followsPen) dispatch(changeRealTimeReceivePenPointData());
    if (distance > shortestSwipe) onPageChange(Math.max(0, index - 1));
    if (distance < -shortestSwipe) onPageChange(Math.min(pages.length - 1, index + 1));
  }
  return (
    <View style={styles.pager} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height || height)}>
      <ScrolledPage
        {...page}
        pageData={pages[index] && (followsPen ? { ...pages[index], isQueryAll: 0 } : pages[index])}
        followsPen={followsPen}
        maxHeight={height - keptFree}
        onEnded={turnPage}
      />
    </View>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
