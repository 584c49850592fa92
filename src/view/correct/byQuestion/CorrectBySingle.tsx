/*
 * Runs the marking of chosen questions across students. The choice lives in the store as `qbtIds`;
 * a change of it settles the old marks and loads the students again. Each question's item reports
 * its boxes, which are gathered here and published for the tools. Saving leads either to the next
 * question or to the next student. As saving takes time and the choice can change meanwhile, steps
 * that follow it first check that the same choice is still in force.
 */
import { useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { questionFrame } from '@/domain/marking/frames';
import type { QuestionBox } from '@/domain/marking/mark';
import { firstToMark, neighboursOf } from '@/domain/marking/questionOrder';
import { waitsForMarks } from '@/domain/marking/students';
import { Tool } from '@/domain/marking/tools';
import { readTopicInfo, topicInfoOf } from '@/domain/marking/topicInfo';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { changeAutoByPage, changeBiaoList, changeShowScore } from '@/store/slices/correct';
import { dispatch, store, useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { more_menu } from '@/ui/images';
import { ListState } from '@/ui/lists/ListState';
import { barSize, BottomSvgBar } from '@/view/correct/canvas/BottomSvgBar';
import { ScorePanel } from '@/view/correct/canvas/ScorePanel';
import { dropEmptyComments } from '@/view/correct/session/drawnMarks';
import { MarkingHeader } from '@/view/correct/session/MarkingHeader';
import { useMarking } from '@/view/correct/session/useMarking';
import { useWorkToMark } from '@/view/correct/session/useWorkToMark';
import { MovieButton } from '@/view/correct/video/MovieButton';
import { QuestionButtons } from './QuestionButtons';
import { showQuestions } from './showQuestions';
import { SingleTopicItem } from './SingleTopicItem';
import { useAutoSwitchTopic } from './useAutoSwitchTopic';
import { usePlacement } from './usePlacement';
import { useTurnedScreen } from './useTurnedScreen';

/** Marking one question, or a few, for one student after the other. */
export default function CorrectBySingle() {
  const params = useParams('CorrectBySingle');
  const work = useWorkToMark(params);
  const { rows } = work;
  // Replaced as a whole by a new choice. `isStillShown` compares the array itself, not its
  // content, so choosing the same question again also counts as a change.
  const qbtIds = useSelector(({ correct }) => correct.qbtIds);
  const autoByPage = useSelector(({ correct }) => correct.autoByPage);
  const hasTool = useSelector(({ correct }) => correct.drawType !== Tool.none);
  const topicInfo = useSelector(({ correct }) => correct.topicInfo);
  const hideControl = useSelector(({ air_classroom }) => air_classroom.hideControl);
  const screen = useTurnedScreen();
  const { isPort, hasHeader } = screen;
  const window = useWindowDimensions();

  /** Who chooses a question during a save goes on there, with the same student. */
  const isStillShown = () => store.getState().correct.qbtIds === qbtIds;
  /** Since the students were read: their states in the list are out of date. */
  const savedIds = useRef<string[]>([]);
  // Opens with the first student who still waits for marks, or with the first of all when nobody
  // does. Saves are noted only when going from student to student, and only for the current
  // choice: a late save for an earlier question says nothing about this one.
  const marking = useMarking(work, {
    qbtIds,
    isPort,
    hearsPen: hasHeader,
    firstOf: (students) => students.find(waitsForMarks) ?? students[0],
    onSaved: (studentId) => autoByPage && isStillShown() && savedIds.current.push(studentId),
  });
  const { saver, studentId } = marking;

  // Without a question to mark the choice is left alone, as while the rows are still being read.
  const showFirst = useEffectEvent(() => {
    const first = firstToMark(rows);
    if (first?.id) showQuestions([first.id]);
  });
  /** A question that is corrected meanwhile is no reason to begin anew. */
  const allIds = rows.map(({ id }) => id).join();
  // Before the screen is painted, or it would say for a moment that there are no students.
  useLayoutEffect(() => showFirst(), [allIds]);
  // Wrapped so that the effect below calls the latest version without running again whenever the
  // function is renewed.
  const loadStudents = useEffectEvent(marking.loadStudents);
  // The list of saved students is emptied because their states are about to be read afresh. Empty
  // comments go before the saver is asked to settle, so they aren't among the marks it finds, and
  // that request comes before the students are loaded. Several questions at once switch
  // `autoByPage` on, as there is no single next question to go to.
  useLayoutEffect(() => {
    if (qbtIds.length === 0) return;
    savedIds.current = [];
    // What was drawn on the question before is finished.
    dropEmptyComments();
    dispatch(changeShowScore(false));
    saver.request(saver.settleOutOfSight);
    if (qbtIds.length > 1) dispatch(changeAutoByPage(true));
    loadStudents();
  }, [qbtIds, saver]);

  // Keyed by question, since the items report separately and in no fixed order.
  const [boxesByQuestion, setBoxesByQuestion] = useState<Record<string, QuestionBox[]>>({});
  // Joined in the order of the choice. With [a, b] chosen and only b reported so far, the result
  // is b's boxes. Entries of questions shown earlier stay in the record but are left out here.
  const boxes = useMemo(() => qbtIds.flatMap((id) => boxesByQuestion[id] ?? []), [qbtIds, boxesByQuestion]);
  useLayoutEffect(() => void dispatch(changeBiaoList(boxes)), [boxes]);
  // Undefined when several are shown; placement and the arrows between questions depend on there
  // being exactly one.
  const question = qbtIds.length === 1 ? rows.find(({ id }) => id === qbtIds[0]) : undefined;
  useAutoSwitchTopic({ markDatas: marking.boxes.data, qbtBiaolist: boxes, qbtIds });
  const placement = usePlacement(!!question, boxes[0]?.pageData);

  const { previous, next, isLast } = neighboursOf(rows, qbtIds[0]);
  // The check runs after settling, not at the press, so a question chosen in the meantime isn't
  // replaced by the neighbour of the old one.
  const turn = (change: () => void) => saver.settleOnShow(() => isStillShown() && change());
  // Going past either end gives a toast and leaves the question where it is.
  const nextQbt = () => turn(() => (isLast ? Toast.error('最后一题了') : next && showQuestions([next.id])));
  const previousQbt = () => turn(() => (previous ? showQuestions([previous.id]) : Toast.error('已经是第一题了')));
  // One question without `autoByPage` leads to the next question. Otherwise the marks are settled
  // and the next student is sought, with the saved ids passed along because the loaded list still
  // shows those students as waiting. If A was just saved, [A] keeps the search from returning to
  // him.
  async function saveAndGoOn() {
    if (!autoByPage && qbtIds.length <= 1) return nextQbt();
    await saver.settle();
    const next = await marking.nextStudent(savedIds.current);
    // Two awaits lie behind this point. After a new choice, neither the change of student nor the
    // toast would fit what is on screen.
    if (!isStillShown()) return;
    if (next) return marking.changeTo(next);
    Toast.error('没有待批改的学生,请选择其他题目');
  }
  const switchTopics = () => navigate('SwitchTopics', { ...params, data: rows });

  const list = useRef<ScrollView>(null);
  // Sideways, the tool bar takes a strip on the left, so the list moves over by this much and its
  // items become narrower by the same amount.
  const inset = isPort ? 0 : barSize;
  // The items' key holds position, student, question and number of questions; a change in one of
  // them mounts an item anew, without strokes or marks of the last student. `growth` is 1 upright
  // and the window's ratio sideways: 800 by 400 gives 2. The list scrolls to its end whenever its
  // content changes size, which keeps room added at the bottom in sight.
  return (
    <SafeAreaView onStartShouldSetResponderCapture={work.touched} style={styles.screen}>
      <View style={styles.body}>
        {hasHeader && <MarkingHeader marking={marking} offersSettings={isPort} style={{ marginHorizontal: inset }} />}
        {isPort && (
          <ButtonImage
            source={more_menu}
            accessibilityLabel="切换题目"
            style={styles.moreIcon}
            containerStyle={styles.more}
            onPress={switchTopics}
          />
        )}
        {!studentId && <ListState query={[work.query, marking.studentsRead]} emptyTitle="暂无班级信息" />}
        {!!studentId && (
          <>
            <ScrollView
              ref={list}
              scrollEnabled={!hasTool}
              bounces={false}
              automaticallyAdjustKeyboardInsets
              keyboardShouldPersistTaps="always"
              onContentSizeChange={() => list.current?.scrollToEnd()}
              style={{ marginLeft: inset }}
            >
              {qbtIds.map((id, index) => (
                <SingleTopicItem
                  key={`${index} ${studentId} ${id} ${qbtIds.length}`}
                  work={work}
                  marking={marking}
                  placement={placement}
                  index={index}
                  qbtIdItem={id}
                  width={window.width - inset}
                  growth={isPort ? 1 : Math.max(1, window.width / window.height)}
                  onBiaoList={(own) => setBoxesByQuestion((all) => ({ ...all, [id]: own }))}
                />
              ))}
            </ScrollView>
            {!hideControl && <BottomSvgBar isPort={isPort} />}
            <MovieButton
              work={work}
              marking={marking}
              boxes={boxes}
              about={readTopicInfo(question ? topicInfoOf(question) : topicInfo)}
              isFromSingle
              queryMic={!!question}
              left={isPort ? 10 : barSize}
            />
            {!hideControl && (
              <QuestionButtons
                screen={screen}
                placement={placement}
                switchTopics={switchTopics}
                openSettings={marking.openSettings}
                save={() => saver.press(saveAndGoOn)}
                toPrevious={question && previous && (() => saver.press(previousQbt))}
                toNext={question && !isLast ? () => saver.press(nextQbt) : undefined}
              />
            )}
          </>
        )}
      </View>
      <ScorePanel frame={questionFrame} left={isPort ? 30 : 80} />
    </SafeAreaView>
  );
}

/**
 * The menu button has a fixed height and stands in the column above the list, so it takes its own
 * row instead of covering a question.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  body: { flex: 1 },
  more: { alignSelf: 'flex-end', width: 52, height: 36 },
  moreIcon: { width: 20, height: 20 },
});
