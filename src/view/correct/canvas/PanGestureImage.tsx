/*
 * Draws one unsaved mark on the page, turning page pixels into units of the view by dividing by
 * `scale`. A comment becomes a live text input and the rest go through the drawing used for saved
 * marks. The input keeps no text of its own: each change passes through `withText` into the store
 * and comes back as `item`. The store's `typedKey` follows the focus, which is how `markUnderWay`
 * finds a comment still being typed.
 */
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { asSaved, canvasDataOf } from '@/domain/marking/canvasData';
import { setLetters } from '@/domain/marking/comment';
import { withText } from '@/domain/marking/drawing';
import type { MarkItem } from '@/domain/marking/mark';
import { wholePixels } from '@/platform/views/wholePixels';
import { changeTypedKey } from '@/store/slices/correct';
import { dispatch } from '@/store/store';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { marking, replaceMark } from '@/view/correct/session/drawnMarks';
import { MarkOnPage } from '@/view/tea_pen/canvas/SavedMarks';

interface PanGestureImageProps {
  item: MarkItem;
  /** Page pixels to a unit of the view. */
  scale: number;
  /** It is being saved. */
  isLocked?: boolean;
}

function Comment({ item, scale, isLocked }: PanGestureImageProps) {
  const { left, top, width, height, text = '', fontSize = 0, color } = item;
  const letters = setLetters(fontSize, width, 1 / scale);
  const look = { fontSize: wholePixels(letters.fontSize), color };
  // With a scale of 2, a left of 300 becomes 150, and a height of 80 with letters of 40 becomes
  // (80 + 10) / 2 = 45.
  const area = { left: left / scale, top: top / scale, height: (height + fontSize / 4) / scale };
  return (
    <StyledTextInput
      multiline
      autoFocus
      scrollEnabled={false}
      allowFontScaling={false}
      placeholder="请输入"
      placeholderTextColor={color}
      editable={!isLocked}
      value={text}
      keeps={(typed) => withText(item, typed).text ?? ''}
      onFocus={() => dispatch(changeTypedKey(item.key))}
      onBlur={() => marking().typedKey === item.key && dispatch(changeTypedKey(0))}
      onChangeText={(typed) => {
        // A mark being saved sits in `sentList`, where `replaceMark` looks too, so a late
        // keystroke would change it there.
        if (isLocked) return;
        replaceMark(withText(item, typed));
        // `addMarks` may have moved `typedKey` elsewhere since the focus came; typing claims it
        // back.
        dispatch(changeTypedKey(item.key));
      }}
      style={[styles.comment, area, letters, look]}
    />
  );
}

function Drawn({ item, scale }: PanGestureImageProps) {
  // Keyed on the object itself: a mark changed in place would keep its old drawing.
  const mark = useMemo(() => asSaved(canvasDataOf(item)), [item]);
  return <MarkOnPage mark={mark} scale={1 / scale} right={Infinity} />;
}

/** An unsaved mark, drawn as it will be once it is saved; a comment can be edited until then. */
export const PanGestureImage = memo(function PanGestureImage(props: PanGestureImageProps) {
  return props.item.className === 'Text' ? <Comment {...props} /> : <Drawn {...props} />;
});

const styles = StyleSheet.create({
  comment: { position: 'absolute', overflow: 'hidden', textAlignVertical: 'top', pointerEvents: 'auto' },
});
