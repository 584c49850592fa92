/*
 * Joins the live board's parts: the pages to turn through, the stage that draws them, the top and
 * bottom menus, and the choice of a student. Route and store decide the page and the writer, which
 * go into the stage. What the stage reports as shown then drives clearing, turning the screen and
 * the menus. Choosing a member stops the following and updates the store.
 */
import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRecountAtLeave } from '@/api/works/useRecountAtLeave';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import { lessonLimit } from '@/domain/lessons/mediaRecord';
import { hideControlsAfter, mayHideOnBoard } from '@/domain/lessons/stageControls';
import { notebookPressRule } from '@/domain/notebooks/controls';
import { isWide } from '@/domain/works/pageLayout';
import { goBack } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { useLoginUserInfo } from '@/store/loginState';
import { changeChooseStudent, clearDoodles } from '@/store/slices/airClassroom';
import { dispatch, store, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { askToClearPages } from '@/view/tea_pen/clearing/askToClearPages';
import { TopMenu } from '@/view/tea_pen/menu/TopMenu';
import { controlProps, useHideControl, useHidingControls } from '@/view/tea_pen/useHidingControls';
import { useTurnForWidePage } from '@/view/tea_pen/useLandscape';
import { PageArrows } from '../stage/PageArrows';
import { StagePage } from '../stage/StagePage';
import { useStage } from '../stage/useStage';
import { BottomMenu } from './BottomMenu';
import { useAutoSwitchScreenStudent } from './useAutoSwitchScreenStudent';
import { useBoardMembers } from './useBoardMembers';
import { useBoardPages } from './useBoardPages';

/** The teacher's live board: the page of whoever she chooses, as it is written. */
export default function AirClassroom() {
  const route = useParams('TeaPenStrokes');
  const user = useLoginUserInfo();
  const { work, pages, index, chosen, reads, turnTo, stopFollowing } = useBoardPages(route);
  // A route that names a work takes precedence over the one found by the page hook; members and
  // the bottom menu use the same result.
  const lessonWork = route.qbId ? route : work;
  const members = useBoardMembers(lessonWork, route.classId);
  // Undefined while there are no pages, so the stage must accept a missing page.
  const pageData = pages[index];
  // With nobody chosen, the user's own id stands for the writer, and the class comes from the
  // members' chosen class.
  const stage = useStage(
    { pageData, qbId: pageData?.realQbId, userType: chosen?.userType, studentId: chosen?.studentId ?? user?.id },
    (chosen ?? members.chosenClass)?.classId,
    { limit: lessonLimit, verifyConnectSmartPen: true },
  );
  // From here on use the stage's page, not pageData: the clearing and menus must act on what is
  // shown.
  const { pageData: page, studentId: shownId } = stage.shown;

  // Doodles go with what is on show, and so only after its capture.
  useLayoutEffect(() => void dispatch(clearDoodles()), [page?.pageId]);
  // A change of writer on the same page is not seen by the effect above. The store is read
  // directly, without subscribing, so newly arriving pen data does not run this by itself.
  useEffect(() => {
    if (store.getState().smart_pen.realTimeReceivePenPointData) dispatch(clearDoodles());
  }, [shownId]);

  const mayHide = useSelector(({ smart_pen }) =>
    mayHideOnBoard(route.qbId, smart_pen.realTimeReceivePenPointData?.sid),
  );
  // Infinity takes the place of the delay while hiding is not allowed.
  const rootProps = useHidingControls(notebookPressRule, mayHide ? hideControlsAfter : Infinity);
  const hideControl = useHideControl();
  const isZoom = useSelector(({ air_classroom }) => air_classroom.isZoom);
  // useViewDidAppear stands first because a hook must run at every render; behind a condition it
  // could be skipped when there is no page.
  useTurnForWidePage(useViewDidAppear() && !!page && isWide(page), stage.isLandscape);
  useRecountAtLeave();

  // The bottom menu needs a page, while the top menu stays mounted without one and is told about
  // hiding.
  const hasMenu = !!page && !hideControl;
  const { addChooseStudent } = useAutoSwitchScreenStudent();
  function choose(member: ClassStudentWithTeacher) {
    // Following ends before the new member is stored, so the teacher's choice is not made while
    // the board still follows the pen.
    stopFollowing();
    dispatch(changeChooseStudent(member));
    addChooseStudent(member);
  }

  // The inset is used twice: as padding for the page and, plus 16, as the place of the absolutely
  // positioned top menu.
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.screen, { paddingTop: top }]} {...rootProps}>
      <StagePage stage={stage} reads={reads} followsPen>
        {!hideControl && <PageArrows index={index} total={pages.length} turnTo={turnTo} />}
      </StagePage>
      <View style={[styles.top, { top: top + 16 }]} {...controlProps}>
        <TopMenu
          isZoom={isZoom}
          hideControl={hideControl}
          backAction={goBack}
          cleanAction={(isHistory) =>
            page && user && void askToClearPages({ writers: [user], pages: [page], isHistory })
          }
        />
      </View>
      {hasMenu && <BottomMenu {...members} stage={stage} choose={choose} work={lessonWork} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  top: { position: 'absolute', left: 0, right: 0, height: 40, pointerEvents: 'box-none' },
});
