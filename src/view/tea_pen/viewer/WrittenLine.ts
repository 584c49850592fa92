import { useEffect, type RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { scrollToLine } from '@/domain/works/pageLayout';
import { useSelector } from '@/store/store';

interface LineProps {
  scroll: RefObject<ScrollView | null>;
  pageHeight?: number;
  canvasHeight: number;
  screenHeight: number;
}

/** Keeps the line being written on the screen; a component of its own, as it is drawn anew with every millimetre. */
export function WrittenLine({ scroll, pageHeight, canvasHeight, screenHeight }: LineProps) {
  const y = useSelector(({ smart_pen }) => Math.ceil(smart_pen.realTimeReceivePenPointData?.y ?? 0));
  useEffect(() => {
    if (!pageHeight || canvasHeight <= 0) return;
    scroll.current?.scrollTo({ y: scrollToLine(y, pageHeight, canvasHeight, screenHeight), animated: true });
  }, [scroll, y, pageHeight, canvasHeight, screenHeight]);
  return null;
}
