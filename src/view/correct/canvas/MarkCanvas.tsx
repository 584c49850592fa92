import { StyleSheet, View } from 'react-native';
import type { Surface } from '@/domain/marking/drawing';
import type { MarkItem } from '@/domain/marking/mark';
import { fullScoreOf, withRange } from '@/domain/marking/scoring';
import { Tool } from '@/domain/marking/tools';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { changeDrawType, changeShowScore } from '@/store/slices/correct';
import { dispatch, useSelector } from '@/store/store';
import { addMarks, dropEmptyComments, marking } from '@/view/correct/session/drawnMarks';
import { PanGestureImage } from './PanGestureImage';
import { TouchLayer } from './TouchLayer';

interface MarkCanvasProps {
  surface: Surface;
  /** Where on the page the canvas begins, in page pixels. */
  topx?: number;
  topy?: number;
  questions: QuestionBankTopicDomain[];
  /** Shown below the drawn marks, and never saved. */
  initList?: MarkItem[];
  /** Gets a model answer's stamp, which needs a picture before it is placed. */
  flawOnpress: (stamp: MarkItem) => void;
}

/** Lies over a page or a question's region: takes new marks in the surface's boxes, and shows those not yet saved. */
export function MarkCanvas({ surface, topx = 0, topy = 0, questions, initList = [], flawOnpress }: MarkCanvasProps) {
  const { frame, boxes, scale } = surface;
  const allList = useSelector(({ correct }) => correct.allList);
  const sentList = useSelector(({ correct }) => correct.sentList);
  const shown = [...initList, ...sentList, ...allList].filter(({ info }) => boxes.some(({ id }) => id === info.id));

  function place(made: MarkItem) {
    if (made.modelInfo) return flawOnpress(made);
    if (made.className === 'Text') dropEmptyComments();
    if (made.className !== 'Mark') return addMarks(made);
    const { allList: drawn, scoreShow } = marking();
    const { mark, asks } = withRange(frame, made, drawn, scoreShow, fullScoreOf(questions, made.info.yqId));
    addMarks(mark);
    if (!asks) return;
    dispatch(changeDrawType(Tool.none));
    dispatch(changeShowScore(true));
  }

  const corner = { x: topx / scale, y: topy / scale };
  const fromPageCorner = [styles.marks, { left: -corner.x, top: -corner.y }];
  const draw = (item: MarkItem) => (
    <PanGestureImage key={item.key} item={item} scale={scale} isLocked={sentList.includes(item)} />
  );
  return (
    <>
      <View style={fromPageCorner} pointerEvents="none">
        {shown.filter(({ className }) => className !== 'Text').map(draw)}
      </View>
      <TouchLayer surface={surface} corner={corner} onMark={place} />
      <View style={fromPageCorner} pointerEvents="box-none">
        {shown.filter(({ className }) => className === 'Text').map(draw)}
      </View>
    </>
  );
}

const styles = StyleSheet.create({ marks: { position: 'absolute', right: 0, bottom: 0 } });
