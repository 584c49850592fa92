/*
 * Shows one question's box as a cut-out of its page, with the pen's strokes below and a canvas for
 * marks above. `TopicPenStrokes` gets the box and the width and reports a scale; only then is the
 * surface built and `MarkCanvas` drawn on it. Stamps that the canvas hands back go to the saver,
 * together with this region's `takePhoto`.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UserType } from '@/domain/account/user';
import { machineMark } from '@/domain/marking/drawing';
import { questionFrame } from '@/domain/marking/frames';
import type { QuestionBox } from '@/domain/marking/mark';
import { readTopicInfo } from '@/domain/marking/topicInfo';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { MarkCanvas } from '@/view/correct/canvas/MarkCanvas';
import type { Marking } from '@/view/correct/session/useMarking';
import type { MarkedWork } from '@/view/correct/session/useWorkToMark';
import { TopicPenStrokes, type TopicPenStrokesHandle } from '@/view/correct/TopicPenStrokes';
import type { PlacementChoice } from './usePlacement';

/** What all regions of the screen share. */
export interface RegionSetting {
  work: MarkedWork;
  marking: Marking;
  placement: PlacementChoice;
  width: number;
  /** See `Surface`. */
  growth: number;
}

interface MarkedRegionProps extends RegionSetting {
  box: QuestionBox;
  /** `isCorrect`, where the machine has judged and no mark shows it yet. */
  machineVerdict?: number;
}

/** One box cut out of its page, at a scale of its own, to be marked. */
export function MarkedRegion({ box, machineVerdict, work, marking, placement, width, growth }: MarkedRegionProps) {
  const region = useRef<TopicPenStrokesHandle>(null);
  // Undefined until the strokes report it through `onScale`, so at first there is no surface and
  // nothing can be marked.
  const [scale, setScale] = useState<number>();
  const isRecorded = useSelector(({ correct }) => readTopicInfo(correct.topicInfo).qbTypeId === box.yqId);
  // Runs on mount as well as on a change of mode, so that an origin from one mode is not kept in
  // the other.
  useEffect(() => region.current?.resetOriginalPoint(placement.mode), [placement.mode]);

  // Kept while its inputs stay the same, because `initList` is made anew whenever the surface is
  // another object.
  const surface = useMemo(() => scale && { frame: questionFrame, boxes: [box], scale, growth }, [box, scale, growth]);
  // `machineMark` is given `Math.random`, so without the memo the mark could change at every
  // render. A verdict of 1 is passed as true and another number as false; undefined gives no mark.
  const initList = useMemo(
    () =>
      surface && machineVerdict !== undefined ? [machineMark(surface, box, machineVerdict === 1, Math.random)] : [],
    [surface, box, machineVerdict],
  );
  // The canvas is drawn only after the strokes have reported a scale, so they are mounted by the
  // time a stamp reads `region.current!`.
  return (
    <View testID="marked-region" style={styles.region}>
      <TopicPenStrokes
        ref={region}
        oneTopicData={{ ...box, maxWidth: width }}
        onePageData={{
          qbId: work.keys.qbId,
          userType: UserType.student,
          studentId: marking.studentId,
          pageData: box.pageData,
        }}
        addSamePaperTypePoint={placement.addSamePaperTypePoint}
        onScale={setScale}
      />
      <View style={[styles.edge, isRecorded && styles.recorded]} />
      {!!surface && (
        <MarkCanvas
          surface={surface}
          initList={initList}
          topx={box.topx}
          topy={box.topy}
          questions={work.rows}
          flawOnpress={(stamp) => marking.saver.placeStamp(stamp, region.current!.takePhoto)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  region: { alignSelf: 'center', marginBottom: 10, overflow: 'hidden' },
  edge: { position: 'absolute', inset: 0, borderWidth: 0.5, borderColor: colors.primary, pointerEvents: 'none' },
  recorded: { borderColor: 'red' },
});
