/*
 * Shows the pages of a work one at a time with a writer's strokes, under a menu that turns pages
 * and clears strokes. The answer of the query goes to `useFollowedPages`, which holds the list and
 * the index. The menu and the `Pager` both turn through its `turnTo`, so a later answer doesn't
 * undo the user's choice. The canvas ref goes to the `Pager`, and the effect uses it to refresh
 * strokes once a published work has been answered.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { noClassId } from '@/domain/classes/organClass';
import { isWide } from '@/domain/works/pageLayout';
import { isTeacher } from '@/platform/appType';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import type { PenStrokesCanvasHandle } from '../canvas/usePageViews';
import { askToClearPages } from '../clearing/askToClearPages';
import { PenStrokesMenu } from '../menu/PenStrokesMenu';
import { useTurnForWidePage } from '../useLandscape';
import { useOwnWriter, useShownWriter } from '../useOwnWriter';
import { Pager } from './Pager';
import { useFollowedPages } from './useFollowedPages';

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

/** The pages of a work with one writer's strokes, one at a time. */
export function PenStrokesViewer(props: PenStrokesViewerProps) {
  const { qbId, periodId, studentId, userType, classId = noClassId, isPublish, isLandscape } = props;
  const self = useOwnWriter();
  const writerId = useShownWriter(userType, studentId);
  // Spreading `false` adds nothing, so outside the teacher's app the query carries neither
  // `studentId` nor `classId`.
  const query = useOwnQbMaskPages({ qbId, periodId, ...(isTeacher() && { studentId, classId }) });
  const answer = query.data ?? undefined;
  const { pages, index, turnTo, page } = useFollowedPages(answer);
  // Reduced to a boolean, so this selector causes no new drawing with each further point, only
  // when the first one comes or the last one is cleared.
  const hasLivePoint = useSelector(({ smart_pen }) => !!smart_pen.realTimeReceivePenPointData);
  useTurnForWidePage(hasLivePoint && !!page && isWide(page), isLandscape);

  const canvas = useRef<PenStrokesCanvasHandle>(null);
  useEffect(() => {
    // For pages 1, 2 and 3 the reload is asked for once, and then the points of 2 and 3 are
    // emptied one by one; the first page is left out of the loop.
    const [first, ...others] = answer?.dataList ?? [];
    // The comparison is strict: an undefined `isPublish` doesn't count as published.
    if (isPublish !== 0 || !first || !writerId) return;
    // What the school has of a published work may have changed since this device saw it.
    canvas.current?.forceReloadPointData();
    for (const { pageId, paperTypeInt, paperType = '' } of others)
      canvas.current?.emptyPointData(writerId, pageId, paperTypeInt, paperType);
  }, [answer, isPublish, writerId]);

  // Clearing concerns the page on show and the user's own strokes, and does nothing until both are
  // known. The check that `studentId` is set keeps two undefined ids from matching and showing the
  // brush.
  return (
    <View style={styles.viewer}>
      <PenStrokesMenu
        total={pages.length}
        index={index}
        onPageChange={turnTo}
        onCleanStroke={(isHistory) =>
          page && self && void askToClearPages({ writers: [self], pages: [page], isHistory })
        }
        isShowBrush={!!studentId && studentId === self?.id}
        containerStyle={styles.tools}
      />
      {pages.length === 0 && <ListState query={query} emptyTitle="暂无页面" />}
      {pages.length > 0 && (
        <Pager
          ref={canvas}
          pages={pages}
          index={index}
          qbId={qbId}
          userType={userType}
          studentId={studentId}
          onPageChange={turnTo}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  viewer: { flex: 1 },
  tools: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
});
