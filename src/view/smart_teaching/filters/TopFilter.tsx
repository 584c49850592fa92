/*
 * Draws the line above a record list: the chapter filter on the left and, on the right, either a
 * school filter or a picture leading to another list. The chapter is owned by the parent: a press
 * opens the chapter sheet with the present choice, and the sheet's answer goes back through
 * onChange. Nothing is kept here, so the line changes only when the parent passes a new chapter.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import type { Named } from '@/domain/account/user';
import { RecordKind } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';
import { chooseChapter } from '@/service/chapters/chooseChapter';
import type { ChosenChapter } from '@/service/chapters/useChapterChoice';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { quanxiaogongkaike, youzhibeike, youzhitingke } from '@/ui/images/teaching';
import { column } from '@/ui/layout/column';
import { chooseSchoolOfDistrict } from '../pickers/PopList';
import { Choice, DownArrow, Pill } from './Pill';

/**
 * Also the fallback of Entry for a type that has no place in the map below.
 */
const courses = { picture: quanxiaogongkaike, name: '全校公开课', width: 113, route: 'AllOpenCourseList' } as const;
const quality = { width: 96, route: 'HighQualityBookList' } as const;
const entries = new Map<number, typeof quality & { picture: typeof youzhibeike; name: string }>([
  [RecordKind.observation, { ...quality, picture: youzhitingke, name: '优质听课' }],
  [RecordKind.preparation, { ...quality, picture: youzhibeike, name: '优质备课' }],
]);

/**
 * The type picks the picture and the route, and is passed on as the route's parameter.
 * RecordKind.preparation gives the 96 wide picture and HighQualityBookList; a type not in the map
 * gives the 113 wide one and AllOpenCourseList.
 */
function Entry({ type }: { type: number }) {
  const { picture, name, width, route } = entries.get(type) ?? courses;
  return (
    <TouchableWithoutFeedback accessibilityLabel={name} onPress={() => navigate(route, { type })}>
      <View>
        <Image source={picture} style={{ width, height: 30 }} />
      </View>
    </TouchableWithoutFeedback>
  );
}

interface Schools {
  organDomains: Named[];
  /** -1: all. */
  schoolIndex: number;
  onPressSchool: (index: number) => void;
}

/**
 * At -1 there is no such element, so chosen is undefined and the pill shows its plain name 学校.
 */
const SchoolPill = ({ organDomains: data, schoolIndex: index, onPressSchool }: Schools) => (
  <Pill hasArrow onPress={() => chooseSchoolOfDistrict({ data, index, onIndexChanged: onPressSchool })}>
    <Choice name="学校" chosen={data[index]?.name} />
  </Pill>
);

interface TopFilterProps {
  type: number;
  grades: Named[];
  subjects: Named[];
  /** Begins empty. Cleared, it keeps its textbook, where the picker opens again. */
  chapter: Partial<ChosenChapter>;
  onChange: (chapter: Partial<ChosenChapter>) => void;
  /** Of a quality list: they stand in place of the way into it. */
  schools?: Schools;
}

/** The line over a list of records that are filtered by chapter. */
export function TopFilter({ type, grades, subjects, chapter, onChange, schools }: TopFilterProps) {
  const { firstGrade, firstSubject, firstEdition } = useLoginUserGradeEditionSubject();
  // What is left after id and name is the textbook, which outlives a cleared chapter.
  const { id, name, ...textbook } = chapter;
  // The order matters: textbook is spread after the user's first grade, subject and edition, so
  // these are only the start for a filter that has no textbook yet.
  const open = () =>
    chooseChapter({
      type,
      grades,
      subjects,
      chapterKnowledge: id,
      gradeId: firstGrade?.id,
      subjectId: firstSubject?.id,
      editionId: firstEdition?.id,
      ...textbook,
      // Hands back the textbook without id and name, so the text returns to 全部 while the next
      // opening starts at the same book.
      clear: () => chooseChapter.hideThen(() => onChange(textbook)),
      submit(chosen) {
        chooseChapter.hide();
        onChange(chosen);
      },
    });
  // The fallback 全部 is passed as a choice, so it has the accent colour even with no chapter. The
  // arrow shows only until a chapter has an id.
  return (
    <View style={styles.line}>
      <TouchableWithoutFeedback onPress={open}>
        <View style={styles.chapter}>
          <Text style={styles.text} numberOfLines={1}>
            章节：
            <Choice name="全部" chosen={name ?? '全部'} />
          </Text>
          {!id && <DownArrow />}
        </View>
      </TouchableWithoutFeedback>
      {schools ? <SchoolPill {...schools} /> : <Entry type={type} />}
    </View>
  );
}

const row = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  line: { ...column.list, ...row, height: 52, paddingHorizontal: 12, gap: 12, justifyContent: 'space-between' },
  chapter: { ...row, height: 44, flexShrink: 1 },
  text: { flexShrink: 1, fontSize: 14, color: colors.text },
});
