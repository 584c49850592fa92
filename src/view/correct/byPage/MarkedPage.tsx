/*
 * Stacks the layers of a page that is being marked: print and strokes at the bottom, then the
 * outlines of the questions, then the canvas that takes the marks. Boxes come in page pixels and
 * are divided by `scale`, so they fit only while the page fills the same width. A stamp set on the
 * canvas goes through `placeStamp` to the saver, together with a way to photograph the paper
 * beneath it.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserType } from '@/domain/account/user';
import { pageFrame } from '@/domain/marking/frames';
import type { MarkItem, QuestionBox } from '@/domain/marking/mark';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { pictureOfRegion } from '@/service/pictures/pictureOfRegion';
import { colors } from '@/ui/colors';
import { MarkCanvas } from '@/view/correct/canvas/MarkCanvas';
import { LoadingStrokes } from '@/view/correct/LoadingStrokes';
import type { MarkSaver } from '@/view/correct/session/MarkSaver';
import { useLoadedPage } from '@/view/correct/useLoadedPage';
import { PenStrokesCanvas } from '@/view/tea_pen/canvas/PenStrokesCanvas';

interface MarkedPageProps {
  page: MaskPageDomain;
  boxes: QuestionBox[];
  /** Page pixels to a unit of the view. */
  scale: number;
  qbId?: string;
  studentId: string;
  questions: QuestionBankTopicDomain[];
  saver: MarkSaver;
  /** The question about which a video is being recorded. */
  recordedId?: string;
}

/** A student's page with the outlines of its boxes, to be marked. */
export function MarkedPage({ page, boxes, scale, qbId, studentId, questions, saver, recordedId }: MarkedPageProps) {
  // Wraps the pen canvas alone, so the outlines and the marks in `MarkCanvas` lie outside the view
  // that is photographed.
  const paper = useRef<View>(null);
  // The events go to the pen canvas, which reports through them; `untilLoaded` and `isLoading`
  // depend on their being passed on.
  const { events, isLoading, untilLoaded } = useLoadedPage(page);
  // Turns the stamp's two corners into a corner and a size: from (100, 200) to (160, 280) becomes
  // 60 wide and 80 high. The saver gets a function instead of a picture, so nothing is
  // photographed until it asks, and then only after the strokes have loaded.
  function placeStamp(stamp: MarkItem) {
    const { topx: x, topy: y, bottomx, bottomy } = stamp.info;
    saver.placeStamp(stamp, async () => {
      await untilLoaded();
      return pictureOfRegion(paper, page.width ?? 0, { x, y, width: bottomx - x, height: bottomy - y });
    });
  }
  return (
    <View testID="marked-page">
      <View ref={paper} collapsable={false} style={styles.paper}>
        <PenStrokesCanvas
          qbId={qbId}
          studentId={studentId}
          {...events}
          pageData={page}
          userType={UserType.student}
          addSamePaperTypePoint
          zoomEnabled={false}
          // Fitted to the room's height, the page would no longer lie under its boxes.
          maxHeight={Infinity}
        />
      </View>
      {isLoading && <LoadingStrokes />}
      {boxes.map(({ id, yqId, topx, topy, bottomx, bottomy }) => (
        <View
          key={id}
          testID="question-box"
          style={[
            styles.box,
            {
              left: topx / scale,
              top: topy / scale,
              width: (bottomx - topx) / scale,
              height: (bottomy - topy) / scale - 1,
            },
            yqId === recordedId && styles.recorded,
          ]}
        />
      ))}
      <MarkCanvas
        surface={{ frame: pageFrame, boxes, scale, growth: 1 }}
        questions={questions}
        flawOnpress={placeStamp}
      />
    </View>
  );
}

/**
 * Outlines ignore touches, so they don't get in the way of scrolling or marking. A box from 100 to
 * 300 at scale 2 is 99 high, one unit short, which leaves a gap to a box that begins where it
 * ends. `recorded` comes last in the style list and so overrides the border of `box`.
 */
const styles = StyleSheet.create({
  paper: { backgroundColor: colors.white },
  box: { position: 'absolute', borderWidth: 0.5, borderRadius: 2, borderColor: colors.primary, pointerEvents: 'none' },
  recorded: { borderWidth: 1.5, borderColor: 'red' },
});
