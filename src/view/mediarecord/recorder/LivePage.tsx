/*
 * Shows the page that the teacher's pen is on, with the tools around it. The writer's id goes into
 * the query for mask pages, `useFollowedPages` picks one of those, and that page feeds the viewer
 * and the horizontal flag in the store. The flag comes back as `isHorizontal`, so the automatic
 * turn and the turn button act on the same value. The tools are drawn even while there is no page.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { UserType } from '@/domain/account/user';
import { noClassId } from '@/domain/classes/organClass';
import type { Size } from '@/domain/size';
import { isWide } from '@/domain/works/pageLayout';
import { useParams } from '@/nav/useParams';
import { changeHorizontal } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';
import { colors } from '@/ui/colors';
import { ListState } from '@/ui/lists/ListState';
import { PageFitButton } from '@/view/tea_pen/canvas/PageFitButton';
import { TurnButton } from '@/view/tea_pen/canvas/TurnButton';
import { askToClearPages } from '@/view/tea_pen/clearing/askToClearPages';
import { PenStrokesMenu } from '@/view/tea_pen/menu/PenStrokesMenu';
import { useOwnWriter } from '@/view/tea_pen/useOwnWriter';
import { ScrolledPage } from '@/view/tea_pen/viewer/ScrolledPage';
import { useFollowedPages } from '@/view/tea_pen/viewer/useFollowedPages';
import { FoldedTools } from './FoldedTools';

/** The page that the teacher writes on, with its tools; a wide page turns the recorder. */
export function LivePage({ room, isHorizontal }: { room: Size; isHorizontal: boolean }) {
  const { qbId, periodId } = useParams('MovieRecord');
  const writer = useOwnWriter();
  const query = useOwnQbMaskPages({ classId: noClassId, qbId, periodId, studentId: writer?.id });
  const { page } = useFollowedPages(query.data ?? undefined, { addsAll: true });
  const pageId = page?.pageId;
  const isPageWide = !!page && isWide(page);
  // Depends on the page's id and whether it is wide, so fetching the same page again does not run
  // it. A turn made by hand therefore lasts until another page comes up, and having no page leaves
  // the orientation as it is.
  useEffect(() => {
    if (pageId) dispatch(changeHorizontal(isPageWide));
  }, [pageId, isPageWide]);

  // Covers just the page on show and the teacher's own strokes, and does nothing until both page
  // and writer are known.
  function askToClear(isHistory: boolean) {
    if (page && writer) void askToClearPages({ writers: [writer], pages: [page], isHistory }, isHorizontal);
  }
  return (
    <>
      {!page && <ListState query={query} empty={null} />}
      {page && (
        <ScrolledPage
          pageData={page}
          qbId={qbId}
          userType={UserType.teacher}
          maxWidth={room.width}
          maxHeight={room.height}
          zoomEnabled={false}
          isShowReload={false}
        />
      )}
      <PageFitButton style={styles.fit} />
      <TurnButton
        isLandscape={isHorizontal}
        style={styles.turn}
        onPress={() => dispatch(changeHorizontal(!isHorizontal))}
      />
      <FoldedTools name="笔迹工具" style={styles.tools}>
        <View style={styles.menu}>
          <PenStrokesMenu
            hidePage
            isShowBrush
            isUpward
            isAbsolute
            isHorizontal={isHorizontal}
            onCleanStroke={askToClear}
          />
        </View>
      </FoldedTools>
    </>
  );
}

/**
 * The places fit together: the tools reach from 80 to 120 above the bottom, the turn button starts
 * at 125, and the wide button of `BottomButton` ends at 56.
 */
const styles = StyleSheet.create({
  fit: { position: 'absolute', left: 10, bottom: 85 },
  turn: { position: 'absolute', right: 10, bottom: 125 },
  tools: { bottom: 80, height: 40 },
  menu: {
    borderRadius: 20,
    overflow: 'hidden',
    backgroundColor: colors.white,
    boxShadow: '0 1px 8px rgba(0,14,24,0.2)',
  },
});
