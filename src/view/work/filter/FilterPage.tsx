/*
 * Lays out a filter as an index on the left, scrolling sections on the right and two buttons
 * below, and keeps the index in step with the scrolling. Each section reports its height on
 * layout, and the sums of these heights say where a section begins. A tap in the index uses them
 * to scroll there and marks its entry at once; scrolling by hand uses them the other way round, to
 * find the section that has reached the top. The remembered jump target keeps the second path from
 * undoing the first.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent } from 'react-native';
import { ButtonRow } from '@/ui/buttons/ButtonRow';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { usePageEnd } from '@/ui/layout/usePageEnd';
import { LeftTitleItem } from '@/ui/rows/LeftTitleItem';

interface FilterPageProps {
  /** One without a title has no entry in the index. */
  sections: { title?: string; content: ReactNode }[];
  /** The index follows the scrolling; otherwise it waits until that has come to rest. */
  followsScroll?: boolean;
  reset: { enabled: boolean; onPress: () => void };
  submit: { title: string; onPress: () => void };
}

/** Browsers don't tell when a scroll has ended. */
const restTime = 150;

/** A filter's sections beside their index, and its two buttons. */
export function FilterPage({ sections, followsScroll, reset, submit }: FilterPageProps) {
  const atEnd = usePageEnd();
  // A place in `sections`, counting those without a title too.
  const [marked, setMarked] = useState(0);
  const scroll = useRef<ScrollView>(null);
  // A ref, so that measuring draws nothing anew; the places match those in `sections`.
  const heights = useRef<number[]>([]);
  // Where the last tap aimed; undefined once the user has scrolled away from there.
  const jumpedTo = useRef<number>(undefined);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  // A timer left running would set the mark after the page has gone.
  useEffect(() => () => clearTimeout(resting.current), []);

  // With heights 100, 250 and 80, section 2 begins at 350 and section 0 at 0. This holds only
  // while the content has no padding above and no gaps between sections.
  const topOf = (index: number) => heights.current.slice(0, index).reduce((sum, height) => sum + height, 0);

  function jump(index: number) {
    // A timer from earlier scrolling would otherwise move the mark off the tapped entry.
    clearTimeout(resting.current);
    setMarked(index);
    jumpedTo.current = topOf(index);
    scroll.current?.scrollTo({ y: jumpedTo.current, animated: false });
  }

  function scrolled({ contentOffset: { y }, contentSize, layoutMeasurement }: NativeScrollEvent) {
    // The last sections can't reach the top: after a jump the tapped one stays marked.
    const end = contentSize.height - layoutMeasurement.height;
    // With content of 1000 and a view of 600, `end` is 400. A jump to a section at 700 stops at
    // 400, which equals min(700, 400), so the event is ignored and the mark stays. The 2 leaves
    // room for rounding.
    if (jumpedTo.current !== undefined && Math.abs(y - Math.min(jumpedTo.current, end)) < 2) return;
    jumpedTo.current = undefined;
    // Untitled sections are passed over, so the titled one before them stays marked. The extra 1
    // allows for fractions: at y = 99.5 a section that begins at 100 counts as reached. If none is
    // found, the -1 becomes 0 below.
    const reached = sections.findLastIndex(({ title }, index) => title && topOf(index) <= y + 1);
    // Every scroll event starts the wait afresh, so the mark moves only after 150 ms without one;
    // with `followsScroll` the wait is 0.
    clearTimeout(resting.current);
    resting.current = setTimeout(() => setMarked(Math.max(0, reached)), followsScroll ? 0 : restTime);
  }

  // Index entries are keyed by title, so the titles of a page must differ. Sections are keyed by
  // position, the same number under which onLayout stores their height.
  return (
    <View style={styles.page}>
      <View style={[column.list, styles.columns]}>
        <View style={styles.index} role="navigation">
          <ScrollView showsVerticalScrollIndicator={false}>
            {sections.map(
              ({ title }, index) =>
                title && (
                  <LeftTitleItem key={title} title={title} isSelected={index === marked} onPress={() => jump(index)} />
                ),
            )}
          </ScrollView>
        </View>
        <ScrollView
          ref={scroll}
          contentContainerStyle={styles.content}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          automaticallyAdjustKeyboardInsets
          scrollEventThrottle={50}
          onScroll={({ nativeEvent }) => scrolled(nativeEvent)}
        >
          {sections.map(({ content }, index) => (
            <View key={index} onLayout={({ nativeEvent }) => void (heights.current[index] = nativeEvent.layout.height)}>
              {content}
            </View>
          ))}
        </ScrollView>
      </View>
      <ButtonRow buttons={[{ title: '重置', look: 'tinted', ...reset }, submit]} style={atEnd} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  columns: { flex: 1, flexDirection: 'row', borderBottomWidth: 1, borderColor: colors.line },
  index: { width: 80, borderRightWidth: 1, borderColor: colors.line },
  content: { paddingBottom: 24 },
});
