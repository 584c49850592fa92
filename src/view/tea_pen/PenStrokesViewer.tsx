/*
 * Shows a work's pages with one writer's strokes and lets the user change page by menu or swipe.
 * The query's answer feeds useFollowedPages, which holds the current page and index for the menu,
 * the canvas and the swipe. A ref to the canvas lets an effect renew stroke data when the answer
 * changes. The live pen point in the store also matters: it allows the turn for a wide page, and a
 * swipe resets it.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { noClassId } from '@/domain/classes/organClass';
import { isWide } from '@/domain/works/pageLayout';
import { isTeacher } from '@/platform/appType';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { cleanPages } from './cleanPages';
import type { PenStrokesCanvasHandle } from './PenStrokesCanvas';
import { PenStrokesMenu } from './PenStrokesMenu';
import { ScrolledPage } from './ScrolledPage';
import { useFollowedPages } from './useFollowedPages';
import { useTurnForWidePage } from './useLandscape';
import { useOwnWriter, useShownWriter } from './useOwnWriter';

export interface PenStrokesViewerProps {
  /** The work, and its period when it is a teaching aid. */
  qbId?: string;
  periodId?: string | null;
  studentId?: string;
  /** 2: the teacher's own writing. */
  userType?: number;
  classId?: string;
  /** 0: the work is published. */
  isPublish?: number;
  isLandscape: boolean;
}

const menuHeight = 76;
const shortestSwipe = 100;

/** The pages of a work with one writer's strokes, one at a time. */
export function PenStrokesViewer(props: PenStrokesViewerProps) {
  const { qbId, periodId, studentId, userType, classId = noClassId, isPublish, isLandscape } = props;
  // There are two writers to keep apart: cleaning from the menu concerns self, while the renewal
  // of stroke data concerns the writer shown.
  const self = useOwnWriter();
  const writerId = useShownWriter(userType, studentId);
  // Student and class become part of the query only in the teacher's app; elsewhere false is
  // spread, which adds nothing.
  const query = useOwnQbMaskPages({ qbId, periodId, ...(isTeacher() && { studentId, classId }) });
  const answer = query.data ?? undefined;
  const { pages, index, show, page } = useFollowedPages(answer);
  // Reduced to a boolean, so the viewer isn't drawn anew for each point of the pen.
  const hasLivePoint = useSelector(({ smart_pen }) => !!smart_pen.realTimeReceivePenPointData);
  useTurnForWidePage(hasLivePoint && !!page && isWide(page), isLandscape);

  const canvas = useRef<PenStrokesCanvasHandle>(null);
  // Goes on only when isPublish is exactly 0; undefined doesn't count as published. With three
  // pages in the answer, the first is reloaded through the canvas and the other two are emptied
  // one by one for this writer.
  useEffect(() => {
    const [first, ...others] = answer?.dataList ?? [];
    if (isPublish !== 0 || !first || !writerId) return;
    // What the school has of a published work may have changed since this device saw it.
    canvas.current?.forceReloadPointData();
    for (const { pageId, paperTypeInt, paperType = '' } of others)
      canvas.current?.emptyPointData(writerId, pageId, paperTypeInt, paperType);
  }, [answer, isPublish, writerId]);

  // Runs at the end of each drag, so even one too short to turn the page resets the live point.
  function turnPage(distance: number) {
    // The pen's next point leads back to its page.
    dispatch(changeRealTimeReceivePenPointData());
    // A distance of 150 on the third page (index 2) shows index 1, and on the first page stays at
    // 0. Exactly 100 turns nothing.
    if (distance > shortestSwipe) show(Math.max(0, index - 1));
    // The canvas that calls this is drawn only when there are pages, so the upper bound is never
    // below 0.
    if (distance < -shortestSwipe) show(Math.min(pages.length - 1, index + 1));
  }
  const window = useWindowDimensions();
  // Starts with the menu's height added, so that before the first layout maxHeight is the whole
  // window: 800 + 76 - 76 = 800.
  const [height, setHeight] = useState(window.height + menuHeight);
  return (
    <View style={styles.viewer} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      <PenStrokesMenu
        total={pages.length}
        index={index}
        onPageChange={show}
        onCleanStroke={(isHistory) => page && self && void cleanPages({ writers: [self], pages: [page], isHistory })}
        isShowBrush={!!studentId && studentId === self?.id}
        containerStyle={styles.tools}
      />
      {pages.length === 0 && <ListState query={query} emptyTitle="暂无页面" />}
      {pages.length > 0 && (
        <ScrolledPage
          ref={canvas}
          qbId={qbId}
          userType={userType}
          studentId={studentId}
          pageData={page && { ...page, isQueryAll: 0 }}
          maxHeight={height - menuHeight}
          onEnded={turnPage}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  viewer: { flex: 1 },
  tools: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
});
