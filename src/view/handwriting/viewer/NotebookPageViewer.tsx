/*
 * Loads the pages of a notebook and shows them in a `Pager` between the top menu and the replay
 * bar. `useFollowedPages` holds the current page, and its `index` and `turnTo` go to both the
 * pager and the menu, so the two stay in step. The canvas ref joins the pager to `useReplay`,
 * whose state the bar shows. The writer's id decides whose pages and strokes are used and whether
 * the brush is offered.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { UserType } from '@/domain/account/user';
import { noClassId } from '@/domain/classes/organClass';
import { isWide } from '@/domain/works/pageLayout';
import { goBack } from '@/nav/navigation';
import { isTeacher } from '@/platform/appType';
import { useSelector } from '@/store/store';
import { ListState } from '@/ui/lists/ListState';
import type { PenStrokesCanvasHandle } from '@/view/tea_pen/canvas/usePageViews';
import { askToClearPages } from '@/view/tea_pen/clearing/askToClearPages';
import { TopMenu } from '@/view/tea_pen/menu/TopMenu';
import { controlProps, useHideControl } from '@/view/tea_pen/useHidingControls';
import { useTurnForWidePage } from '@/view/tea_pen/useLandscape';
import { useOwnWriter } from '@/view/tea_pen/useOwnWriter';
import { Pager } from '@/view/tea_pen/viewer/Pager';
import { useFollowedPages } from '@/view/tea_pen/viewer/useFollowedPages';
import { exportNotebook } from './exportNotebook';
import { ReplayBar } from './ReplayBar';
import { useReplay } from './useReplay';

interface NotebookPageViewerProps {
  title?: string;
  qbId: string;
  /** Whose notebook a teacher looks at; none: the user's own. */
  studentId?: string;
  classId?: string;
  isLandscape: boolean;
}

/**
 * Given to the pager as `keptFree`, for the bar that lies over the lower edge.
 */
const barRoom = 76;
/** Above the favourite button. */
const reloadAbove = 202;

/** The pages of a notebook between its two bars. */
export function NotebookPageViewer(props: NotebookPageViewerProps) {
  const { title, qbId, studentId, classId = noClassId, isLandscape } = props;
  const self = useOwnWriter();
  // With `studentId` s7 this is s7; without it, the user's own id. While neither is known it is
  // empty, which differs from the undefined `self?.id`, so the brush stays hidden.
  const writerId = studentId ?? self?.id ?? '';
  // A teacher's query names the writer even for the teacher's own notebook; for others the spread
  // of `false` adds nothing.
  const query = useOwnQbMaskPages({ qbId, classId, ...(isTeacher() && { studentId: writerId }) });
  const { pages, index, turnTo, page } = useFollowedPages(query.data ?? undefined, { addsOnlyNew: true });
  const hasLivePoint = useSelector(({ smart_pen }) => !!smart_pen.realTimeReceivePenPointData);
  // Asks for the turn only while live pen data is present and the current page is wide; without a
  // page the condition is false.
  useTurnForWidePage(hasLivePoint && !!page && isWide(page), isLandscape);

  const canvas = useRef<PenStrokesCanvasHandle>(null);
  // Held here and not in `ReplayBar`, because the bar is unmounted whenever the controls hide, and
  // the replay state must outlast that.
  const replay = useReplay(canvas, writerId, page);
  const hideControl = useHideControl();
  const { top } = useSafeAreaInsets();
  // The layer with the menu covers the pages, so it needs `box-none` to let touches through to
  // them. Clearing does nothing until both a page and the user are known, and it concerns the
  // current page and the user's own strokes, while the export receives all pages.
  return (
    <View style={[styles.viewer, { paddingTop: top }]}>
      {pages.length === 0 && <ListState query={query} emptyTitle="暂无页面" />}
      {pages.length > 0 && (
        <Pager
          ref={canvas}
          pages={pages}
          index={index}
          qbId={qbId}
          reloadAbove={reloadAbove}
          userType={isTeacher() && !studentId ? UserType.teacher : UserType.student}
          studentId={writerId}
          keptFree={barRoom}
          isShowReload={!hideControl}
          onPageChange={turnTo}
          onPlayChange={replay.onPlayChange}
        />
      )}
      <View style={StyleSheet.absoluteFill} pointerEvents="box-none" {...controlProps}>
        <TopMenu
          hideControl={hideControl}
          containerStyle={{ top: top + 16 }}
          isShowSvg={false}
          isShowBrush={writerId === self?.id}
          hidePage={false}
          total={pages.length}
          pageIndex={index}
          onPageChange={turnTo}
          backAction={goBack}
          cleanAction={(isHistory) =>
            page && self && void askToClearPages({ writers: [self], pages: [page], isHistory })
          }
        />
      </View>
      {!hideControl && !!query.data && (
        <ReplayBar replay={replay} onExport={() => void exportNotebook(title, pages, writerId)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ viewer: { flex: 1 } });
