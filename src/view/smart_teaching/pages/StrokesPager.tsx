import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { useIsLow } from '@/ui/layout/useIsLow';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';
import { PenStrokesMenu } from '@/view/tea_pen/menu/PenStrokesMenu';
import { useLandscape, useTurnForWidePage } from '@/view/tea_pen/useLandscape';
import { PageButtons } from '@/view/tea_pen/viewer/PageButtons';
import { Pager } from '@/view/tea_pen/viewer/Pager';

/** The page on show. A list of another length shows its last page: one was added or removed. */
export function usePageIndex(pageCount: number, currentIndex = 0) {
  const [shown, setShown] = useState({ index: currentIndex, pageCount });
  if (pageCount > 0 && pageCount !== shown.pageCount)
    setShown({ pageCount, index: shown.pageCount > 0 ? pageCount - 1 : currentIndex });
  return [shown.index, (index: number) => setShown({ pageCount, index })] as const;
}

function LessonTab({ side, title, onPress }: { side: 'left' | 'right'; title: string; onPress: () => void }) {
  // On a phone held sideways the round buttons stand at the edge.
  const distance = useIsLow() ? 48 : 0;
  return (
    <TouchableWithoutFeedback onPress={onPress}>
      <View style={[styles.tab, { [side]: distance }]}>
        <Text style={styles.tabText}>{title}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

interface LessonSteps {
  /** Each shows its tab. */
  onPrevious?: () => void;
  onNext?: () => void;
}

export const LessonTabs = ({ onPrevious, onNext }: LessonSteps) => (
  <>
    {onPrevious && <LessonTab side="left" title="上一课时" onPress={onPrevious} />}
    {onNext && <LessonTab side="right" title="下一课时" onPress={onNext} />}
  </>
);

interface StrokesPagerProps extends LessonSteps {
  /** Another list has the strokes read again, so it must stay the same one while its pages do. */
  data: MaskPageDomain[];
  /** From `usePageIndex`. */
  index: number;
  indexChange: (index: number) => void;
  /** Whose strokes. */
  studentId?: string;
  /** Of a notebook. */
  qbId?: string;
}

/** The pages of a research record or notebook, to look at. The screen returns to portrait when it goes. */
export function StrokesPager({ data, index, indexChange, studentId, qbId, ...steps }: StrokesPagerProps) {
  const isLandscape = useLandscape();
  const { width = 0, height = Infinity, pageId } = data[index] ?? {};
  const hasLivePoint = useSelector(({ smart_pen }) => !!smart_pen.realTimeReceivePenPointData);
  useTurnForWidePage(hasLivePoint && !!pageId && width > height, isLandscape);

  const canvas = useRef<PenStrokesCanvasHandle>(null);
  useEffect(() => {
    // What this device holds of the other pages may be outdated; each is read again when it is shown.
    canvas.current?.forceReloadPointData();
    for (const page of data)
      if (studentId && page.pageId > 0 && page.pageId !== pageId)
        canvas.current?.emptyPointData(studentId, page.pageId, page.paperTypeInt, page.paperType ?? '');
  }, [data]); // eslint-disable-line react-hooks/exhaustive-deps -- a turn of the page reads nothing anew

  function swiped(to: number) {
    dispatch(changeRealTimeReceivePenPointData());
    indexChange(to);
  }
  return (
    <View style={styles.pager}>
      <PenStrokesMenu
        total={data.length}
        index={index}
        onPageChange={indexChange}
        isShowBrush={false}
        hideColorAndWidth
      />
      <Pager
        ref={canvas}
        pages={data}
        index={index}
        studentId={studentId}
        qbId={qbId}
        userType={1}
        followsPen={false}
        onPageChange={swiped}
      />
      <PageButtons isLandscape={isLandscape} />
      <LessonTabs {...steps} />
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
  tab: { position: 'absolute', top: '40%', width: 30, padding: 8, borderRadius: 6, backgroundColor: '#000E1899' },
  tabText: { fontSize: 14, color: colors.white },
});
