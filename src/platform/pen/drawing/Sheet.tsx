import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Size } from '@/domain/size';
import { captureView } from '@/platform/media/viewShot';
import type { StrokeRecord } from '@/platform/pen/store/strokeRecord';
import { InkLayer } from './InkLayer';
import { PagePrint } from './PagePrint';
import { SvgSurface, type InkPath } from './svgSurface';

export interface SheetProps {
  records: readonly StrokeRecord[];
  /** What is printed on the page. */
  background?: string;
  /** Of the whole page; all lengths are the screen's. */
  page: Size;
  /** The part of it that is wanted. */
  area: Size & { left: number; top: number };
  take: (picture: Promise<string>) => void;
}

/** A page without its print is still worth having. */
const longestLoading = 20_000;
/** For the system to draw what has come. */
const settleTime = 100;

function pathsOf(records: readonly StrokeRecord[], page: Size): InkPath[] {
  let paths: InkPath[] = [];
  const surface = new SvgSurface(page, 1, ({ finished, growing }) => (paths = [...finished, ...growing]));
  surface.draw(records);
  return paths;
}

/** A page with its writing, which hands over a picture of itself once it is complete. */
export function Sheet({ records, background, page, area, take }: SheetProps) {
  const view = useRef<View>(null);
  const [isPrinted, setPrinted] = useState(!background);
  const [paths] = useState(() => pathsOf(records, page));
  useEffect(() => {
    const next = isPrinted ? () => take(captureView(view, 'jpg')) : () => setPrinted(true);
    const timer = setTimeout(next, isPrinted ? settleTime : longestLoading);
    return () => clearTimeout(timer);
  }, [isPrinted, take]);
  return (
    <View ref={view} collapsable={false} style={[styles.sheet, { width: area.width, height: area.height }]}>
      <View style={[styles.page, page, { left: -area.left, top: -area.top }]}>
        {!!background && (
          <PagePrint uri={background} onLoad={() => setPrinted(true)} onError={() => setPrinted(true)} />
        )}
        <InkLayer paths={paths} {...area} fineness={1} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { position: 'absolute', left: 0, top: 0, overflow: 'hidden', backgroundColor: '#FFFFFF' },
  page: { position: 'absolute' },
});
