/*
 * Leads a teacher through the pages of one student and on to the next. The query gives the pages,
 * `useFollowedPages` picks the current one, and its boxes, scale and ids are copied to the store.
 * Actions that leave a page run through the saver, so marks are dealt with before the page
 * changes. What follows a save depends on `autoByPage`: the next student when it is set, otherwise
 * the next page.
 */
import { useLayoutEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useOwnQbMaskPages } from '@/api/pens/maskPages';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { boxesOn } from '@/domain/marking/boxes';
import { otherCorrectData, type Filling } from '@/domain/marking/submission';
import { Tool } from '@/domain/marking/tools';
import { readTopicInfo, topicInfoOf } from '@/domain/marking/topicInfo';
import { HeaderButton } from '@/nav/HeaderButton';
import { Toast } from '@/popup/Toast';
import { changeBiaoList, changePageData, changeScale, changeTopicId } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { pressGuard } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { page_arrow_images } from '@/ui/images';
import { ListState } from '@/ui/lists/ListState';
import { BottomSvgBar } from '@/view/correct/canvas/BottomSvgBar';
import { FloatingButton } from '@/view/correct/FloatingButton';
import { hasUnsavedMarks } from '@/view/correct/session/drawnMarks';
import type { Marking } from '@/view/correct/session/useMarking';
import type { MarkedWork } from '@/view/correct/session/useWorkToMark';
import { MovieButton } from '@/view/correct/video/MovieButton';
import { useFollowedPages } from '@/view/tea_pen/viewer/useFollowedPages';
import { MarkedPage } from './MarkedPage';

/** The current student's pages, one at a time, with all that saves and turns them. */
export function PageStrokeView({ work, marking }: { work: MarkedWork; marking: Marking }) {
  const { studentId, classId, saver } = marking;
  const { qbId, periodId } = work.keys;
  const { width, height } = useWindowDimensions();
  const autoByPage = useSelector(({ correct }) => correct.autoByPage);
  const hasMarks = useSelector(hasUnsavedMarks);
  const hasTool = useSelector(({ correct }) => correct.drawType !== Tool.none);
  const topicInfo = useSelector(({ correct }) => correct.topicInfo);
  const hideControl = useSelector(({ air_classroom }) => air_classroom.hideControl);
  const isIdle = useSelector(({ media }) => media.status === MediaRecordStatus.Idle);

  const query = useOwnQbMaskPages({ qbId, periodId, studentId, classId }, { marking: { clearAll: false } });
  // The index is to be kept while going from student to student or while marks are unsaved. A turn
  // asked for by the hook isn't made directly but passed to the saver, which gets it as the step
  // after settling.
  const { pages, index, show, page } = useFollowedPages(query.data ?? undefined, {
    writerId: studentId,
    keepsIndex: autoByPage || hasMarks,
    askToTurn: (turn) => saver.request(() => saver.settle(turn)),
  });
  const { pageId = '', paperType = '' } = page ?? {};
  // A page 1500 pixels wide in a window of 375 gives 4. Without a page width it is 1, which avoids
  // dividing by zero.
  const scale = page?.width ? page.width / width : 1;
  // Without the questions their scores are unknown.
  const allBoxes = work.query.data ? marking.boxes.data : undefined;
  // Memoized because the effect below depends on the array itself; a new one on each render would
  // dispatch every time.
  const boxes = useMemo(() => boxesOn(allBoxes, { pageId, paperType }), [allBoxes, pageId, paperType]);
  // Before painting, so that readers of the store aren't shown with the ids, scale or boxes of the
  // page before.
  useLayoutEffect(() => {
    dispatch(changePageData({ pageId, paperType }));
    dispatch(changeScale(scale));
    dispatch(changeBiaoList(boxes));
  }, [pageId, paperType, scale, boxes]);

  // With a single box the page leaves no doubt about the question, so it becomes the current
  // topic. With none or several the topic stays as it was, and during a recording it isn't touched
  // either.
  const onlyQuestion = boxes.length === 1 ? work.rows.find(({ id }) => id === boxes[0]!.yqId) : undefined;
  useLayoutEffect(() => {
    if (onlyQuestion && isIdle) dispatch(changeTopicId(topicInfoOf(onlyQuestion)));
  }, [onlyQuestion, isIdle]);

  // Also true without pages, as 0 >= -1, so no arrow forward is offered then.
  const isLast = index >= pages.length - 1;
  // A target beyond either end is dropped after settling: on the last of three pages, `pages[3]`
  // is undefined and nothing is shown.
  const turn = (by: number) => saver.settle(() => pages[index + by] && show(index + by));
  /** In turn: whoever is marked on this page may still wait for the marks on his others. */
  async function toNextStudent() {
    // With A, B and C in the list and B on screen, the first call is given [A], and only if it
    // finds nobody does a second call run without such a list. The result tells the caller whether
    // there was anyone to change to.
    const ids = marking.students.map((student) => student.studentId);
    const next = (await marking.nextStudent(ids.slice(0, ids.indexOf(studentId)))) ?? (await marking.nextStudent());
    if (next) await marking.changeTo(next);
    return !!next;
  }
  // Returns a press handler; `fill` decides what becomes of questions without marks and is left
  // out by the plain save button. It does nothing before student and questions are known. The save
  // is awaited first, so a failed one throws and the page stays.
  const saveAndGoOn = (fill?: Filling) => () =>
    saver.press(async () => {
      if (!studentId || !work.query.data) return;
      await saver.save(fill);
      if (!autoByPage) await turn(1);
      else if (await toNextStudent()) return;
      else Toast.error('没有待批改的学生');
    });

  const reads = [query, marking.boxes, work.query];
  // A failed read counts only if it left no data: when a refresh fails, the earlier data stay
  // usable and the page remains.
  const isUnusable = !page || reads.some(({ isError, data }) => isError && !data);
  // In a window 800 high the save button starts at 570 and the arrows at 350. At 360 high these
  // are 130 and 85, since half the height less 50 would put the arrows at 130 as well.
  const saveTop = height - 230;
  // In a low window, above the save button rather than on it.
  const arrow = { initTop: Math.min(height / 2 - 50, saveTop - 45), minTop: 0, maxTop: height - 150 };
  // The scroll view's key joins student and page, so either change mounts it anew: it starts at
  // the top and no state of the former page survives. Scrolling is off while a tool is chosen,
  // because the finger draws then.
  return (
    <View style={styles.view}>
      <View style={styles.top}>
        <Text style={styles.count}>
          <Text style={styles.index}>{page ? index + 1 : 0}</Text>/{pages.length}
        </Text>
        <HeaderButton title="当前页其他全对" titleStyle={styles.allRight} onPress={saveAndGoOn(otherCorrectData)} />
      </View>
      <ScrollView
        key={`${studentId} ${pageId}`}
        scrollEnabled={!hasTool}
        bounces={false}
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="always"
      >
        {isUnusable ? (
          <ListState query={reads} emptyTitle="暂无页面" />
        ) : (
          <MarkedPage
            page={page}
            boxes={boxes}
            scale={scale}
            qbId={qbId}
            studentId={studentId}
            saver={saver}
            questions={work.rows}
            recordedId={isIdle ? undefined : readTopicInfo(topicInfo).qbTypeId}
          />
        )}
      </ScrollView>
      {!hideControl && <BottomSvgBar isPort wait={0} />}
      <MovieButton work={work} marking={marking} boxes={boxes} about={readTopicInfo(topicInfo)} />
      {!hideControl && (
        <FloatingButton
          title="保存批改"
          look={colors.primary}
          initTop={saveTop}
          minTop={0}
          maxTop={saveTop}
          // The second tap of two would go past the next page unseen.
          wait={pressGuard}
          onPress={saveAndGoOn()}
        />
      )}
      {index > 0 && (
        <FloatingButton
          title="上一页"
          look={page_arrow_images[0]}
          {...arrow}
          style={{ right: width - 47 }}
          onPress={() => saver.press(() => turn(-1))}
        />
      )}
      {!isLast && (
        <FloatingButton
          title="下一页"
          look={page_arrow_images[1]}
          {...arrow}
          onPress={() => saver.press(() => turn(1))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  top: { height: 36, paddingLeft: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { fontSize: 14, color: colors.text },
  index: { fontSize: 16, color: colors.primary },
  allRight: { fontSize: 14 },
});
