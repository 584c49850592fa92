/*
 * Draws the sheet in which a chapter or section is picked: rows of chips for the book above one or
 * two wheels. `useChapterChoice` holds every choice and derives what the next one offers; this
 * component turns presses and turns of the wheels into `choose` calls and sets the choices further
 * down back to their first entry. Saving passes on `chosen` but doesn't close the sheet, which is
 * left to `submit`.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { ChipsRow } from '@/popup/rows/SettingRow';
import { clearing, SaveBar } from '@/popup/sheets/SaveBar';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { colors } from '@/ui/colors';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { column, columnWidths } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { useChapterChoice, type ChapterStart, type ChosenChapter, type NamedChoice } from './useChapterChoice';

interface ChooseChapterProps extends ChapterStart, PopupProps {
  /**
   * Hides both rows only; grade and subject still take part in the choice and in what is
   * submitted.
   */
  disableGradeAndSubject?: boolean;
  /** Offered in place of leaving without a choice. */
  clear?: () => void;
  submit: (chosen: ChosenChapter) => void;
}

/** A chapter of a textbook, or one of its sections. */
export default function ChooseChapterV2({ disableGradeAndSubject, clear, submit, hide, ...start }: ChooseChapterProps) {
  const { grade, subject, edition, semester, chapter, section, chosen, reads } = useChapterChoice(start);
  const { width } = useWindowDimensions();

  // `dependent` is the choice that goes back to its first entry along with chapter and section:
  // the edition after a grade or subject, the semester after an edition. A new grade doesn't touch
  // the semester here; `useChoice` settles its place when the new list arrives.
  const chips = (title: string, { items, item, choose }: NamedChoice, dependent?: NamedChoice) => (
    <ChipsRow
      title={title}
      items={items}
      id={item?.id}
      onChange={(_, index) => {
        choose(index);
        // Without this a place from the old book would carry over: the third chapter there would
        // open the third one here.
        for (const later of [dependent, chapter, section]) later?.choose(0);
      }}
    />
  );
  // Unlike `hide`, `clear` has to close the sheet itself. The back key and the dimmed area use
  // `hide` in both cases.
  const leaving = clear ? clearing(clear) : { cancel: hide };
  const hasSections = !!chapter.item?.children;
  // Half a phone's width is little for a chapter's name.
  const fontSize = hasSections && width < columnWidths.form ? 14 : 16;

  // Grade, subject and edition get a row only with two or more items, the semester gets one
  // regardless. Without a chapter the state of the three reads takes the wheel's place, so that a
  // failed read doesn't pass for an empty book.
  return (
    <SheetFrame
      hide={hide}
      header={<SaveBar name="选择章节" {...leaving} save={() => submit(chosen)} />}
      style={styles.sheet}
    >
      <View style={[column.form, styles.body]}>
        {!disableGradeAndSubject && grade.items.length > 1 && chips('年级', grade, edition)}
        {!disableGradeAndSubject && subject.items.length > 1 && chips('学科', subject, edition)}
        {edition.items.length > 1 && chips('版本', edition, semester)}
        {chips('学期', semester)}
        <View style={styles.wheels}>
          {chapter.item ? (
            <WheelViewV
              fontSize={fontSize}
              data={chapter.items.map(({ name }) => name)}
              selectedIndex={chapter.index}
              onValueChange={(_, index) => {
                // Place 0 of the sections is the chapter as a whole, so turning to another chapter
                // selects all of it until a section is turned to.
                chapter.choose(index);
                section.choose(0);
              }}
              style={[styles.wheel, !hasSections && styles.onlyWheel]}
            />
          ) : (
            <ListState query={reads} empty={<Text style={styles.none}>暂无章节</Text>} style={styles.state} />
          )}
          {hasSections && (
            <WheelViewV
              fontSize={fontSize}
              data={section.items.map(({ name }, index) => (index === 0 ? '全部' : name))}
              selectedIndex={section.index}
              onValueChange={(_, index) => section.choose(index)}
              style={styles.wheel}
            />
          )}
        </View>
      </View>
    </SheetFrame>
  );
}

/**
 * Two wheels share the width in halves; one alone takes 70%, since `onlyWheel` comes later in the
 * style list and wins.
 */
const styles = StyleSheet.create({
  sheet: { height: 480 },
  body: { flex: 1 },
  state: { paddingTop: 0 },
  wheels: { flex: 1, paddingHorizontal: 4, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  wheel: { width: '50%', height: 200 },
  onlyWheel: { width: '70%' },
  none: { fontSize: 16, color: colors.hint },
});
