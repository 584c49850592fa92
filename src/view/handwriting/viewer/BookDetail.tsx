/*
 * Puts the page viewer, the page buttons and the favourite button of one notebook on a single
 * screen, from the parameters it was opened with. Touch handlers on the outermost view feed the
 * hiding of the controls, and the resulting flag goes to the buttons, while the viewer reads it
 * for itself.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { notebookPressRule } from '@/domain/notebooks/controls';
import { useParams } from '@/nav/useParams';
import { reset } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';
import { colors } from '@/ui/colors';
import { useHideControl, useHidingControls } from '@/view/tea_pen/useHidingControls';
import { useLandscape } from '@/view/tea_pen/useLandscape';
import { PageButtons } from '@/view/tea_pen/viewer/PageButtons';
import { BookDetailRight } from './BookDetailRight';
import { NotebookPageViewer } from './NotebookPageViewer';

const controlsStay = 5000;

/** A notebook on the whole screen. */
export default function BookDetail() {
  const { id, isFavorite, title, qbId, studentId, ctchClassId } = useParams('BookDetail');
  const isLandscape = useLandscape();
  const presses = useHidingControls(notebookPressRule, controlsStay);
  const hideControl = useHideControl();
  // Runs when the screen is left, so that the `airClassroom` state does not carry over. `void`
  // keeps the cleanup from returning the result of `dispatch`.
  useEffect(() => () => void dispatch(reset()), []);
  // The favourite button is left out when `studentId` names a student whose notebook is being
  // looked at.
  return (
    <View style={styles.page} {...presses}>
      <NotebookPageViewer
        title={title}
        qbId={qbId}
        studentId={studentId}
        isLandscape={isLandscape}
        classId={ctchClassId}
      />
      <PageButtons isLandscape={isLandscape} hideControl={hideControl} />
      {!studentId && <BookDetailRight id={id} isFavorite={isFavorite} hideControl={hideControl} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
