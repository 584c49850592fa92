import { createContext, use, useEffect, useRef, type ReactNode } from 'react';
import { Keyboard, ScrollView, View, type ScrollViewProps } from 'react-native';

/** Whoever chooses several entries taps on: nothing may move under the finger meanwhile. */
const restTime = 600;

const BringContext = createContext<(section: View) => void>(() => undefined);

const edgesOf = (view: Pick<View, 'measureInWindow'>) =>
  new Promise<{ top: number; bottom: number }>((resolve) =>
    view.measureInWindow((_x, top, _width, height) => resolve({ top, bottom: top + height })),
  );

/** A form that scrolls. What a choice in it has brought comes into view, unless the user has touched something since. */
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
  function touched() {
    brought.current = undefined;
    return false;
  }
  return (
    // A list may come later than the section that it stands in.
    <ScrollView {...props} ref={scroll} onContentSizeChange={showAfterRest}>
      <View ref={content} style={contentContainerStyle} onStartShouldSetResponderCapture={touched}>
        <BringContext value={bring}>{children}</BringContext>
      </View>
    </ScrollView>
  );
}

interface BroughtProps {
  /** The choice that has brought it; nothing while there is nothing to fill in. */
  by?: string | boolean;
  children: ReactNode;
}

/** A part of a form that depends on a choice. */
export function Brought({ by, children }: BroughtProps) {
  const bring = use(BringContext);
  const section = useRef<View>(null);
  const former = useRef(by);
  useEffect(() => {
    if (by && by !== former.current) bring(section.current!);
    former.current = by;
  });
  return (
    <View ref={section} collapsable={false}>
      {children}
    </View>
  );
}
