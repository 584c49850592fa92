import { createContext, use, useEffect, useRef, useState, type ReactNode } from 'react';
import { Keyboard, ScrollView, View, type ScrollViewProps } from 'react-native';

/** Whoever chooses several entries taps on: nothing may move under the finger meanwhile. */
const restTime = 600;

const BringContext = createContext<(section: View) => void>(() => undefined);
/** Tells the form that somebody types in it. */
export const TypingContext = createContext<() => void>(() => undefined);

const edgesOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<{ top: number; bottom: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, bottom: top + height })),
  );

/** A form that scrolls. What a choice in it has brought comes into view, unless the user types by then. */
export function FormScroll({ contentContainerStyle, children, ...props }: ScrollViewProps) {
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const brought = useRef<View>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function showAfterRest() {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => void show(), restTime);
  }
  async function show() {
    timer.current = undefined;
    const frame = scroll.current?.getNativeScrollRef();
    if (!brought.current || !frame) return;
    const [room, form, section] = await Promise.all([frame, content.current!, brought.current].map(edgesOf));
    const end = Keyboard.isVisible() ? Math.min(room!.bottom, Keyboard.metrics()!.screenY) : room!.bottom;
    // No further than needed; of what is too long, the head.
    const distance = Math.min(section!.top - room!.top, Math.max(0, section!.bottom - end));
    if (distance !== 0) scroll.current?.scrollTo({ y: room!.top - form!.top + distance });
  }

  function bring(section: View) {
    brought.current = section;
    showAfterRest();
  }
  const stay = () => void (brought.current = undefined);
  function touched() {
    if (timer.current) showAfterRest();
    else stay();
    return false;
  }
  return (
    // A list may come later than the section that it stands in.
    <ScrollView {...props} ref={scroll} onContentSizeChange={showAfterRest}>
      <View ref={content} style={contentContainerStyle} onStartShouldSetResponderCapture={touched}>
        <BringContext value={bring}>
          <TypingContext value={stay}>{children}</TypingContext>
        </BringContext>
      </View>
    </ScrollView>
  );
}

interface BroughtProps {
  /** The choice that has brought it; nothing while there is nothing to fill in. */
  by?: string | boolean;
  /** What stood here has gone, and the next is yet to come: the room stays, or all would move under the finger. */
  isAwaited?: boolean;
  children: ReactNode;
}

/** A part of a form that depends on a choice. */
export function Brought({ by, isAwaited, children }: BroughtProps) {
  const bring = use(BringContext);
  const section = useRef<View>(null);
  const former = useRef(by);
  const [height, setHeight] = useState(0);
  useEffect(() => {
    if (by && by !== former.current) bring(section.current!);
    former.current = by;
  });
  return (
    <View
      ref={section}
      collapsable={false}
      style={isAwaited && { minHeight: height }}
      onLayout={({ nativeEvent }) => isAwaited || setHeight(nativeEvent.layout.height)}
    >
      {children}
    </View>
  );
}
