/*
 * Shows a picture on a full screen and lets the user drag a frame over the part to keep. The
 * frame's edges are fractions of the picture, counted from its left and top, so the result doesn't
 * depend on the size at which it is shown. One grip moves the whole frame and one at each corner
 * moves two edges; they report a new frame to `FramePicture`, whose state then places the grips
 * and the dark areas anew. `framePicture` wraps the popup in a promise that the closing popup
 * resolves.
 */
import { useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { PanResponder, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { movedFrame, wholePicture, type Frame } from '@/domain/shell/frame';
import type { Size } from '@/domain/size';
import { useBackKeyCloses } from '@/platform/input/backKey';
import { CachedImage } from '@/platform/media/CachedImage';
import type { DrawnFile } from '@/platform/media/cropArea';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';

interface GripProps {
  frame: Frame;
  /** None: the whole frame moves. */
  edges?: readonly (keyof Frame)[];
  /** Of the picture as it is shown. */
  shown: Size;
  onChange: (frame: Frame) => void;
  label: string;
  style: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const all: readonly (keyof Frame)[] = [];

/** What a finger can drag. */
function Grip({ label, style, children, ...props }: GripProps) {
  // The responder below is created once and would otherwise keep seeing the props of the first
  // render. The ref is renewed after each commit, so a drag works with the current size and
  // callback.
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });
  // The state initialiser runs once, so the responder and its `start` survive the renders that
  // each move causes.
  const [drag] = useState(() => {
    let start = wholePicture;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // `dx` and `dy` count from the start of the touch, so every move is applied to the frame as
      // it was then. Adding them to the current frame would count the earlier part of the drag
      // again.
      onPanResponderGrant: () => void (start = latest.current.frame),
      onPanResponderMove: (_, { dx, dy }) => {
        const { edges = all, shown, onChange } = latest.current;
        // Screen distance becomes a fraction of the picture: 30 across a picture shown 300 wide is
        // 0.1.
        onChange(movedFrame(start, edges, dx / shown.width, dy / shown.height));
      },
      // Another view that asks for the touch is refused, so the drag isn't cut short.
      onPanResponderTerminationRequest: () => false,
    });
  });
  return (
    <View aria-label={label} style={[styles.onlyDragged, style]} {...drag.panHandlers}>
      {children}
    </View>
  );
}

/**
 * The two edge names serve twice: they say which edges the corner moves, and they look up its
 * position in the frame.
 */
const corners = [
  ['左上角', 'left', 'top'],
  ['右上角', 'right', 'top'],
  ['左下角', 'left', 'bottom'],
  ['右下角', 'right', 'bottom'],
] as const;

const share = (part: number) => `${part * 100}%` as const;

interface FramePictureProps extends PopupProps {
  picture: DrawnFile;
  /** Without a frame when the user wants another picture. */
  answer: (frame?: Frame) => void;
}

/** Lets the user choose the part of a picture to keep; all of it is framed at first. */
function FramePicture({ picture, answer, hideThen }: FramePictureProps) {
  const [frame, setFrame] = useState(wholePicture);
  const [room, setRoom] = useState<Size>();
  const { top, bottom, left, right } = useSafeAreaInsets();
  // Every way out passes through here, so the answer is given by way of `hideThen`. Without an
  // argument it means that nothing was chosen.
  const end = (kept?: Frame) => hideThen(() => answer(kept));
  useBackKeyCloses(() => end());

  // The smaller ratio makes the whole picture fit: 3000 by 2000 in a room of 300 by 400 gives
  // min(0.1, 0.2) = 0.1, thus 300 by 200. Until the layout has been measured this is undefined,
  // and neither picture nor grips are drawn.
  const scale = room && Math.min(room.width / picture.width, room.height / picture.height);
  const shown = scale && { width: picture.width * scale, height: picture.height * scale };
  const grip = shown && { frame, shown, onChange: setFrame };
  // Four areas darken what lies outside the frame. Those above and below take the full width,
  // those at the sides only the frame's height; they are half transparent, so an overlap would
  // show as a darker patch.
  const beside: ViewStyle[] = [
    { left: 0, right: 0, top: 0, height: share(frame.top) },
    { left: 0, right: 0, top: share(frame.bottom), bottom: 0 },
    { left: 0, width: share(frame.left), top: share(frame.top), bottom: share(1 - frame.bottom) },
    { left: share(frame.right), right: 0, top: share(frame.top), bottom: share(1 - frame.bottom) },
  ];
  // The corners are drawn after the frame and so lie above it; in the other order the frame would
  // take their touches.
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom, paddingLeft: left, paddingRight: right }]}>
      <View accessibilityRole="header" aria-level={2} aria-label="裁剪图片" />
      <View style={styles.stage}>
        <View style={styles.room} onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout)}>
          {grip && (
            <View style={shown} role="img" aria-label="要裁剪的图片">
              <CachedImage uri={picture.path} resizeMode="stretch" style={StyleSheet.absoluteFill} />
              {beside.map((place, index) => (
                <View key={index} style={[styles.beside, place]} pointerEvents="none" />
              ))}
              <Grip
                {...grip}
                label="选框"
                style={[
                  styles.frame,
                  {
                    left: share(frame.left),
                    top: share(frame.top),
                    right: share(1 - frame.right),
                    bottom: share(1 - frame.bottom),
                  },
                ]}
              />
              {corners.map(([label, across, down]) => (
                <Grip
                  {...grip}
                  key={label}
                  label={label}
                  edges={[across, down]}
                  style={[styles.corner, { left: share(frame[across]), top: share(frame[down]) }]}
                >
                  <View style={styles.dot} />
                </Grip>
              ))}
            </View>
          )}
        </View>
      </View>
      <View style={styles.buttons}>
        <Button enabled look="muted" title="取消" containStyle={styles.button} onPress={() => end()} />
        <Button enabled title="完成" containStyle={styles.button} onPress={() => end(frame)} />
      </View>
    </View>
  );
}

const openFrame = defineAlert('FramePicture', FramePicture, { alpha: 1 });

/** Gives no frame when the user leaves; a logout takes the question with it. */
export const framePicture = (picture: DrawnFile) =>
  new Promise<Frame | undefined>((answer) => openFrame({ picture, answer }));

/**
 * A corner can be touched in a square of this side, well beyond its dot of 16. Negative margins of
 * half of it, 22, put the square's centre on the frame's corner.
 */
const reach = 44;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  // The corners can be taken hold of also where they lie at the picture's edge.
  stage: { flex: 1, padding: reach / 2 },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  beside: { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.55)' },
  onlyDragged: { position: 'absolute', touchAction: 'none', userSelect: 'none' } as ViewStyle,
  frame: { borderWidth: 1, borderColor: colors.white, cursor: 'pointer' },
  corner: {
    width: reach,
    height: reach,
    marginLeft: -reach / 2,
    marginTop: -reach / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  dot: {
    width: 16,
    height: 16,
    borderRadius: 8,
    borderWidth: 2,
    borderColor: colors.white,
    backgroundColor: colors.primary,
  },
  buttons: { padding: 16, flexDirection: 'row', justifyContent: 'space-between' },
  button: { minWidth: 100 },
});
