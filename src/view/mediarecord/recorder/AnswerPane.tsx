/*
 * Keeps the place and height of one floating answer and feeds them to two drag hooks, one on the
 * box for moving and one on the handle for resizing. A tap flips the active flag, which passes
 * movement on the box from the drag to the scroll view, so the two do not compete for a gesture.
 */
import { useState, type ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { clamp } from '@/domain/numbers';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { image_delete } from '@/ui/images';
import { useDownwardDrag } from './useDownwardDrag';

interface AnswerPaneProps {
  title: string;
  maxTop: number;
  isHorizontal: boolean;
  close: () => void;
  /** None: it is closed, and keeps its place and height. */
  children?: ReactNode;
}

const leastHeight = 60;

/** Floats over the page. It can be dragged, until a tap makes it active: then it scrolls, and can be closed. */
export function AnswerPane({ title, maxTop, isHorizontal, close, children }: AnswerPaneProps) {
  const [isActive, setActive] = useState(false);
  const [wantedTop, setTop] = useState(50);
  const [wantedHeight, setHeight] = useState(117);
  // The wish is stored as it is and the limit applied at each render: with a `maxTop` of 100 a
  // wish of 250 shows at 100, and shows at 250 again if the room grows.
  const top = clamp(wantedTop, 0, maxTop);
  const height = Math.max(leastHeight, wantedHeight);
  // The drag gets the limited top, not the wish, so it starts from where the box is seen. The
  // press handler below asks `hasDragged`, so that the end of a drag is not taken for a tap.
  const move = useDownwardDrag({ value: top, onChange: setTop, isHorizontal, disabled: isActive });
  const resize = useDownwardDrag({ value: height, onChange: setHeight, isHorizontal });
  // Must come after the hooks, which have to run in the same order at each render.
  if (!children) return null;

  return (
    <View role="group" aria-label={title} style={[styles.holder, { top }]}>
      <View style={[styles.box, { height }, isActive && styles.active]} {...move.panHandlers}>
        <ScrollView scrollEnabled={isActive}>
          <Pressable style={{ minHeight: height }} onPress={() => move.hasDragged() || setActive(!isActive)}>
            <View pointerEvents="none">{children}</View>
          </Pressable>
        </ScrollView>
      </View>
      <View aria-label="调整高度" style={styles.handle} {...resize.panHandlers}>
        <View style={styles.grip} />
      </View>
      {isActive && (
        <ButtonImage
          source={image_delete}
          accessibilityLabel={`关闭${title}`}
          style={styles.cross}
          containerStyle={styles.close}
          onPress={() => {
            // The component stays mounted when closed, so without this reset the pane would reopen
            // active and could not be dragged.
            setActive(false);
            close();
          }}
        />
      )}
    </View>
  );
}

/**
 * The handle is pulled up by the 17 that the box keeps free as bottom padding, so it overlaps the
 * box there; the two numbers belong together.
 */
const styles = StyleSheet.create({
  holder: { position: 'absolute', left: 16, right: 16, userSelect: 'none' },
  box: {
    paddingBottom: 17,
    borderWidth: 2,
    borderRadius: 8,
    borderStyle: 'dotted',
    borderColor: colors.faint,
    overflow: 'hidden',
    backgroundColor: colors.white,
  },
  active: { borderStyle: 'solid', borderColor: colors.primary },
  handle: { height: 32, marginTop: -17, paddingTop: 5, alignItems: 'center' },
  grip: { width: 36, height: 4, borderRadius: 2, backgroundColor: colors.placeholder },
  close: { position: 'absolute', top: -12, right: -14, width: 36, height: 36 },
  cross: { width: 22, height: 22 },
});
