/*
 * Loads the boxes of one question for one student and draws a `MarkedRegion` for each. Mask pages
 * and the student's marks are requested together and joined into boxes, which go into state and,
 * through `onBiaoList`, to the parent. A failure shows a state with a retry, and an empty result a
 * note that the question is not on the paper. A retry raises `attempt`, which runs the loading
 * effect again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOneQbMaskPagesMut } from '@/api/pens/maskPages';
import { useOneStudentQbMarksMut } from '@/api/works/userMarks';
import { allBoxes, boxesOfQuestion, machineAnswerIn, savedIn } from '@/domain/marking/boxes';
import type { QuestionBox } from '@/domain/marking/mark';
import { Placement } from '@/domain/marking/region';
import { writeStream } from '@/platform/logs/logs';
import { Toast } from '@/popup/Toast';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ListState } from '@/ui/lists/ListState';
import { FlickerView } from './FlickerView';
import { MarkedRegion, type RegionSetting } from './MarkedRegion';

interface SingleTopicItemProps extends RegionSetting {
  qbtIdItem: string;
  /** Its place in the list. */
  index: number;
  onBiaoList: (boxes: QuestionBox[]) => void;
}

/** Between the requests of one item and those of the next. */
const stagger = 1000;

/** One question of one student, box by box. It never changes either: the screen makes a new item. */
export function SingleTopicItem({ qbtIdItem, index, onBiaoList, ...setting }: SingleTopicItemProps) {
  const { work, marking, placement } = setting;
  const { studentId, classId } = marking;
  // Undefined while loading and `'failed'` after an error. An empty list is a result of its own
  // and not the same as undefined.
  const [boxes, setBoxes] = useState<QuestionBox[] | 'failed'>();
  const [attempt, setAttempt] = useState(0);

  // Being an effect event, it reads the latest props without making the effect depend on them.
  // While an error is being told there is no loading toast; `endLoading` is then undefined, which
  // `finally` accepts. If either request fails, the whole load fails.
  const load = useEffectEvent(async () => {
    const endLoading = Toast.isTellingError() ? undefined : Toast.loading('正在加载');
    const [pages, marks] = await Promise.all([
      useOneQbMaskPagesMut.send({ qbtId: qbtIdItem, classId, studentId, periodId: work.keys.periodId }),
      useOneStudentQbMarksMut.send({ ...work.keys, type: 0, qbtIds: [qbtIdItem], classId, studentId }),
    ]).finally(endLoading);
    // An answer without a page list counts as one with no pages.
    return boxesOfQuestion(marks, pages?.dataList ?? []);
  });
  const take = useEffectEvent((found: QuestionBox[]) => {
    setBoxes(found);
    onBiaoList(found);
  });
  useEffect(() => {
    let isShown = true;
    void writeStream({ key: 'other_log', value: `学生id:\n${studentId}\n` });
    const start = () =>
      load().then(
        (found) => isShown && take(found),
        () => setBoxes('failed'),
      );
    // The item at index 0 asks without delay and the one at index 2 after 2000 ms, so that a long
    // list does not send its requests all at once. A retry does not wait for its turn.
    const timer = setTimeout(start, attempt === 0 ? index * stagger : 0);
    // Clearing the timer stops a load that has not begun. One under way goes on, and `isShown`
    // keeps its boxes from being taken.
    return () => {
      isShown = false;
      clearTimeout(timer);
    };
  }, [studentId, index, attempt]);

  if (boxes === 'failed') {
    // Going back to undefined removes the failure while the retry runs; the raised `attempt`
    // starts it.
    async function refetch() {
      setBoxes(undefined);
      setAttempt(attempt + 1);
    }
    return <ListState query={{ isLoading: false, isFetching: false, isError: true, refetch }} />;
  }

  if (boxes?.length === 0) return <EmptyComponent title="这道题不在试卷上" />;

  // These are the student's boxes from `marking`, not the ones loaded above, narrowed to this
  // question. One saved `'Mark'` among them is enough to leave the machine's verdict out;
  // otherwise it is read from the first result.
  const results = allBoxes(marking.boxes.data).filter(({ yqId }) => yqId === qbtIdItem);
  const hasVerdict = results.flatMap(savedIn).some(({ className }) => className === 'Mark');
  const byMachine = hasVerdict ? undefined : machineAnswerIn(results[0]);
  // When splicing, the sign belongs at the foot: it is 2 high and 8 above the edge, so it just
  // fits into the 10 of padding that `withStrip` adds while it blinks.
  const isSpliced = placement.mode === Placement.splice;
  return (
    <View style={placement.flickers && isSpliced && styles.withStrip}>
      {boxes?.map((box) => (
        <MarkedRegion key={box.id} {...setting} box={box} machineVerdict={byMachine?.isCorrect} />
      ))}
      {placement.flickers && <FlickerView style={isSpliced ? styles.spliceSign : styles.overlaySign} />}
    </View>
  );
}

const styles = StyleSheet.create({
  withStrip: { paddingBottom: 10 },
  overlaySign: { top: 8, backgroundColor: 'blue' },
  spliceSign: { bottom: 8, backgroundColor: 'red' },
});
