import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { asSaved, canvasDataOf } from '@/domain/marking/canvasData';
import { withText } from '@/domain/marking/drawing';
import { commentSize } from '@/domain/marking/geometry';
import type { MarkItem } from '@/domain/marking/mark';
import { textSize } from '@/domain/marking/tools';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { replaceMark } from '@/view/correct/session/drawnMarks';
import { MarkOnPage } from '@/view/tea_pen/canvas/SavedMarks';

interface PanGestureImageProps {
  item: MarkItem;
  /** Page pixels to a unit of the view. */
  scale: number;
  growth: number;
}

function Comment({ item, scale, growth }: PanGestureImageProps) {
  const { left, top, text = '', color } = item;
  const { width, height } = commentSize([...text].length);
  const fontSize = textSize * growth;
  // With room for the caret, or a full line would break.
  const area = { left: left / scale, top: top / scale, width: width * growth + 2, height: height * growth + 2 };
  return (
    <StyledTextInput
      multiline
      autoFocus
      scrollEnabled={false}
      placeholder="请输入"
      placeholderTextColor={color}
      value={text}
      onChangeText={(typed) => replaceMark(withText(item, typed))}
      style={[styles.comment, area, { color, fontSize, lineHeight: fontSize }]}
    />
  );
}

function Drawn({ item, scale }: PanGestureImageProps) {
  const mark = useMemo(() => asSaved(canvasDataOf(item)), [item]);
  return <MarkOnPage mark={mark} scale={1 / scale} pageWidth={Infinity} />;
}

/** An unsaved mark, drawn as it will be once it is saved; a comment can be edited until then. */
export const PanGestureImage = memo(function PanGestureImage(props: PanGestureImageProps) {
  return props.item.className === 'Text' ? <Comment {...props} /> : <Drawn {...props} />;
});

const styles = StyleSheet.create({
  comment: { position: 'absolute', overflow: 'hidden', textAlignVertical: 'center', pointerEvents: 'auto' },
});
