import { StyleSheet, Text, View } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { SaveBar } from '@/popup/SaveBar';
import { ChipsRow } from '@/popup/SettingRow';
import { SheetFrame } from '@/popup/SheetFrame';
import { colors } from '@/ui/colors';
import { WheelViewV } from '@/ui/inputs/WheelViewV';
import { column } from '@/ui/layout/column';
import { useChapterChoice, type ChapterStart, type ChosenChapter, type NamedChoice } from './useChapterChoice';

interface ChooseChapterProps extends ChapterStart, PopupProps {
  disableGradeAndSubject?: boolean;
  /** Offered in place of leaving without a choice. */
  clear?: () => void;
  submit: (chosen: ChosenChapter) => void;
}

/** A chapter of a textbook, or one of its sections. */
export default function ChooseChapterV2({ disableGradeAndSubject, clear, submit, hide, ...start }: ChooseChapterProps) {
  const { grade, subject, edition, semester, chapter, section, chosen } = useChapterChoice(start);

  const chips = (title: string, { items, item, choose }: NamedChoice, dependent?: NamedChoice) => (
    <ChipsRow
      title={title}
      items={items}
      id={item?.id}
      onChange={(_, index) => {
        choose(index);
        for (const later of [dependent, chapter, section]) later?.choose(0);
      }}
    />
  );
  const leaving = clear ? { cancel: clear, cancelTitle: '清空', cancelStyle: styles.clear } : { cancel: hide };
  const hasSections = !!chapter.item?.children;

  return (
    <SheetFrame hide={hide} header={<SaveBar {...leaving} save={() => submit(chosen)} />} style={styles.sheet}>
      <View style={[column.form, styles.body]}>
        {!disableGradeAndSubject && grade.items.length > 1 && chips('年级', grade, edition)}
        {!disableGradeAndSubject && subject.items.length > 1 && chips('学科', subject, edition)}
        {edition.items.length > 1 && chips('版本', edition, semester)}
        {chips('学期', semester)}
        <View style={styles.wheels}>
          {chapter.item ? (
            <WheelViewV
              data={chapter.items.map(({ name }) => name)}
              selectedIndex={chapter.index}
              onValueChange={(_, index) => {
                chapter.choose(index);
                section.choose(0);
              }}
              style={[styles.wheel, !hasSections && styles.onlyWheel]}
            />
          ) : (
            <Text style={styles.none}>暂无章节</Text>
          )}
          {hasSections && (
            <WheelViewV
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

const styles = StyleSheet.create({
  sheet: { height: 480 },
  body: { flex: 1 },
  clear: { color: colors.danger },
  wheels: { flex: 1, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  wheel: { width: '50%', height: 200 },
  onlyWheel: { width: '70%' },
  none: { fontSize: 16, color: colors.hint },
});
