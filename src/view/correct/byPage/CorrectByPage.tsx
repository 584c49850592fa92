/*
 * Sets up the screen for marking whole pages. The route's parameters yield the work, the work
 * yields the marking session, and both are handed down to the page view, which does the saving and
 * turning. The students aren't fetched at the start but taken from the list in the parameters. The
 * score panel lies beside the page view, not in it, so it stays mounted when the page view gives
 * way to the empty notice.
 */
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { pageFrame } from '@/domain/marking/frames';
import { hasHandedIn } from '@/domain/marking/students';
import { addAutoCorrect } from '@/domain/marking/submission';
import { useParams } from '@/nav/useParams';
import { useScreenBackKey } from '@/nav/useScreenBackKey';
import { FileHelpers } from '@/service/files/localFiles';
import { changeColorId } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ScorePanel } from '@/view/correct/canvas/ScorePanel';
import { MarkingHeader } from '@/view/correct/session/MarkingHeader';
import { useMarking, type Marking } from '@/view/correct/session/useMarking';
import { useWorkToMark } from '@/view/correct/session/useWorkToMark';
import { PageStrokeView } from './PageStrokeView';

const resetColor = () => void dispatch(changeColorId(0));
/**
 * A log that can't be written is ignored, so it doesn't disturb the marking.
 */
const logRefused = (score: number) => void FileHelpers.appendFile('没进去', score).catch(() => undefined);

/** Marking one student after the other, page by page. */
export default function CorrectByPage() {
  const params = useParams('CorrectByPage');
  const work = useWorkToMark(params);
  // Judged once, from the list that was passed in. If nobody there has handed in, the notice stays
  // until a student is chosen.
  const [isEmpty, setEmpty] = useState(!params.detailList.some(hasHandedIn));
  // The type is written out because `onSaved` refers to `marking` within its own initializer,
  // where TypeScript can't infer it. The callback must not run during the call itself, as the
  // constant isn't assigned yet.
  const marking: Marking = useMarking(work, {
    fill: addAutoCorrect,
    firstOf: ([first]) => first,
    onSaved: (studentId) => marking.reloadStudents(studentId),
    onChosen: () => setEmpty(false),
  });

  const open = useEffectEvent(() => marking.takeStudents(params.detailList));
  // Takes the students over before the first paint. The colour is reset on entering and again on
  // leaving, so a choice made here doesn't carry over.
  useLayoutEffect(() => {
    open();
    resetColor();
    return resetColor;
  }, []);
  // A slip of the thumb must not end the marking.
  useScreenBackKey(() => true);

  return (
    <SafeAreaView onStartShouldSetResponderCapture={work.touched} style={styles.screen}>
      <MarkingHeader marking={marking} />
      <View style={styles.body}>
        {isEmpty ? <EmptyComponent title="暂无待批改学生" /> : <PageStrokeView work={work} marking={marking} />}
      </View>
      <ScorePanel frame={pageFrame} wait={0} onRefused={logRefused} />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.white }, body: { flex: 1 } });
