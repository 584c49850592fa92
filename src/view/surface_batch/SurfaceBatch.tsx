/*
 * Runs the face-to-face marking screen for teacher and student. useAddOwnScreenStudent supplies
 * the members and the page on show, useStage turns these into the stage, and the bars and panels
 * are laid around or over it. A wide window puts the bars over the page and allows them to be
 * hidden; an upright one keeps them in the layout. Open panels are held in the surface slice,
 * which touches on the bars, swipes and leaving the screen reset. The footer and page arrows are
 * for the teacher only.
 */
import { useEffect, useRef, useState } from 'react';
import { PanResponder, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { writersByPage } from '@/domain/lessons/screen';
import { barsPressRule, hideControlsAfter } from '@/domain/lessons/stageControls';
import { isWide } from '@/domain/works/pageLayout';
import { goBack } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useScreenBackKey } from '@/nav/useScreenBackKey';
import { isTeacher } from '@/platform/appType';
import { confirm } from '@/popup/confirm';
import { changeShowSwitchStudent, reset } from '@/store/slices/surface';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { PageArrows } from '@/view/air_classroom/stage/PageArrows';
import { StagePage } from '@/view/air_classroom/stage/StagePage';
import { useStage } from '@/view/air_classroom/stage/useStage';
import { askToClearPages } from '@/view/tea_pen/clearing/askToClearPages';
import { areControlsHidden, toggleControls, useHideControl, useHidingControls } from '@/view/tea_pen/useHidingControls';
import { footerHeight, SurfaceBatchFonter } from './bars/SurfaceBatchFonter';
import { SurfaceBatchFun } from './bars/SurfaceBatchFun';
import { headerHeight, SurfaceBatchHeader } from './bars/SurfaceBatchHeader';
import { showMembers } from './members/MemberManagement';
import { SwitchStudent } from './members/SwitchStudent';
import { useAddOwnScreenStudent } from './useAddOwnScreenStudent';

const longestLesson = 600;
const shortestSwipe = 10;
/** Between header and footer. With less, the side's buttons and panel reach as high as the page's arrows. */
const sideHeight = 510;
/**
 * On a low screen the page arrows and the panel for switching students move in by this much, to
 * stay clear of the side's buttons.
 */
const sideWidth = 45;

const closePanels = () => void dispatch(reset());

/**
 * Panels go first, so that none stays open over a page whose controls have just been hidden.
 */
function toggle() {
  closePanels();
  toggleControls();
}

/** Face-to-face marking: one member's page with the writing of two more over it, for the teacher and her class. */
export default function SurfaceBatch() {
  const { classId, className, item } = useParams('SurfaceBatch');
  const state = useAddOwnScreenStudent(classId);
  const { students, mainStudent, secondStudents, strokesData, studentPageIdInfo, onShow } = state;
  const pageData = strokesData?.maskPageDomain;
  // The main student comes first, then the others: A with [B, C] gives [A, B, C]. Without a main
  // student the empty array vanishes in flat, leaving no gap.
  const members = [mainStudent ?? [], secondStudents].flat();
  // The first entry of onShow is left out, as the stage gets the main student separately through
  // fixedUserId; the rest are the writers laid over that page.
  const overlaid = onShow.slice(1).map(({ writerId }) => writerId);
  const stage = useStage(
    pageData
      ? { pageData, qbId: pageData.qbId, fixedUserId: mainStudent?.id, studentIds: overlaid, studentPageIdInfo }
      : {},
    classId,
    { limit: longestLesson, verifyConnectSmartPen: false },
  );

  const insets = useSafeAreaInsets();
  const window = useWindowDimensions();
  /** Not where only the lock was turned: a browser's window stays as it is. */
  const isTurned = isWide(window);
  const headerEnd = insets.top + headerHeight;
  // Students have no footer, so for them only the device's inset is kept free.
  const footerRoom = insets.bottom + (isTeacher() ? footerHeight : 0);
  const rootProps = useHidingControls(barsPressRule(headerEnd, window.height - footerRoom), hideControlsAfter);
  // Hiding works in a wide window only; upright, the controls stay in view even if the shared
  // state says hidden.
  const isHidden = useHideControl() && isTurned;
  // With a headerEnd of 80 and a footerRoom of 60, a window 600 high leaves 460 and counts as low;
  // one of 800 leaves 660 and does not.
  const isLow = window.height - headerEnd - footerRoom < sideHeight;
  const showSwitchStudent = useSelector(({ surface }) => surface.showSwitchStudent);
  // closePanels is the cleanup here: the slice outlives the screen, so a panel left open would be
  // there again at the next visit.
  useEffect(() => closePanels, []);
  // Only a turn makes room for the page: a tablet that is held sideways opens with its controls.
  const wasTurned = useRef(isTurned);
  // On mount the ref equals the current value, so nothing happens. Upright to wide toggles once;
  // wide to upright is only noted.
  useEffect(() => {
    if (isTurned && !wasTurned.current) toggle();
    wasTurned.current = isTurned;
  }, [isTurned]);
  // The state initialiser makes one responder for the life of the screen. Its handlers never see
  // later renders, so they may use only module functions and their own flag.
  const [swipe] = useState(() => {
    let hasBroughtBack = false;
    return PanResponder.create({
      // Notes at the start of the touch whether the controls were hidden, since that may have
      // changed by the release. Returning false leaves the touch to the page. On release, a touch
      // that began with hidden controls just closes panels, so it doesn't toggle them a second
      // time.
      onStartShouldSetPanResponderCapture() {
        hasBroughtBack = areControlsHidden();
        return false;
      },
      // A move must be more than 10 across and more across than down. So 30 across and 12 down is
      // taken as a swipe, while 8 across, or 20 across with 25 down, is left to others.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > Math.max(shortestSwipe, Math.abs(dy)),
      onPanResponderRelease: () => (hasBroughtBack ? closePanels() : toggle()),
    });
  });

  async function askToEnd() {
    if (await confirm({ title: '确定要结束面批吗？' })) goBack();
  }
  // The answer comes later, but the key must be reported as handled at once; otherwise the screen
  // could close while the question is still open.
  useScreenBackKey(() => {
    void askToEnd();
    return true;
  });

  // Nothing on show gives an empty list, and then no question is asked.
  function cleanAction() {
    const clearings = writersByPage(onShow, members).map((shown) => ({ ...shown, isHistory: false }));
    if (clearings.length > 0) void askToClearPages(clearings);
  }

  // Upright, neither style applies and the bars take their own room. Hidden bars are not displayed
  // but stay mounted, so they keep their state.
  const barStyle = [isTurned && styles.overPage, isHidden && styles.hidden];
  return (
    <View style={styles.screen} {...rootProps}>
      <SurfaceBatchHeader
        name={className}
        style={[barStyle, { top: 0, paddingTop: insets.top }]}
        backAction={() => void askToEnd()}
        onBeginTouch={closePanels}
      />
      <View style={styles.screen} {...swipe.panHandlers}>
        <StagePage
          stage={stage}
          reads={state.reads}
          isFaceBatch
          studentNames={Object.fromEntries(members.map(({ id, name = '' }) => [id, name]))}
        >
          {isTeacher() && !isHidden && <PageArrows {...state.arrows} marginRight={isLow ? sideWidth : 0} />}
        </StagePage>
      </View>
      {mainStudent && (
        <Text style={[styles.name, { top: (isHidden ? insets.top : headerEnd) + 10 }]}>{mainStudent.name}</Text>
      )}
      {isTeacher() && (
        <SurfaceBatchFonter
          style={[barStyle, { bottom: 0, paddingBottom: insets.bottom }]}
          shownCount={members.length}
          studentCount={item.studentCount ?? 0}
          actions={[
            () => dispatch(changeShowSwitchStudent(!showSwitchStudent)),
            cleanAction,
            () => showMembers({ students }),
          ]}
          onBeginTouch={closePanels}
        />
      )}
      {!isHidden && <SurfaceBatchFun stage={stage} bottom={footerRoom + 10} />}
      {showSwitchStudent && (
        <SwitchStudent state={state} style={{ left: isLow ? sideWidth : 12, bottom: footerRoom + 10 }} />
      )}
    </View>
  );
}

/**
 * The name lies over the page, so pointerEvents none lets touches beneath it through to the page.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  overPage: { position: 'absolute', left: 0, right: 0 },
  hidden: { display: 'none' },
  name: {
    position: 'absolute',
    left: 10,
    paddingHorizontal: 10,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 12,
    lineHeight: 24,
    color: colors.white,
    backgroundColor: '#000E1866',
    pointerEvents: 'none',
  },
});
