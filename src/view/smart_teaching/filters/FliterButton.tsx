/*
 * Lays out the filters above a list: optional pills for grade with subject and for the teacher,
 * then the two ends of a date range. The row keeps no state, so current values come in through the
 * props and changes go back through the callbacks they carry. Grade and subject need a translation
 * on the way, because the sheet's lists have an extra first entry that the filter's own lists
 * lack.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Named } from '@/domain/account/user';
import { allEntry } from '@/domain/research/managementFilters';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { chooseTeacher } from '../pickers/TeacherPicker';
import { chooseGradeSubject } from './ChooseGradeSubject';
import { FilterTime } from './FilterTime';
import { Choice, Pill } from './Pill';
import type { Days } from './useDayRange';
import type { GradeSubjectFilter } from './useGradeSubjectFilter';

function GradeSubjectPill({ grades, subjects, gradeIndex, subjectIndex, choose }: GradeSubjectFilter) {
  // In the filter -1 stands for all, while the wheels hold `allEntry` at 0, hence the shift by
  // one. A `gradeIndex` of -1 opens on 0, and 2 opens on 3.
  const open = () =>
    chooseGradeSubject({
      grades: [allEntry, ...grades],
      gradeIndex: gradeIndex + 1,
      subjects: [allEntry, ...subjects],
      subjectIndex: subjectIndex + 1,
      // Clearing resets both at once, with the same values as choosing the first entry on each
      // wheel.
      clear: () => choose(-1, -1),
      // Undoes the shift: wheel positions 3 and 0 become 2 and -1, a certain grade with all
      // subjects.
      submit: (grade, subject) => choose(grade - 1, subject - 1),
    });
  // At -1 the lookup gives undefined, so `Choice` receives no chosen name.
  return (
    <Pill onPress={open}>
      <Choice name="年级" chosen={grades[gradeIndex]?.name} />/
      <Choice name="学科" chosen={subjects[subjectIndex]?.name} />
    </Pill>
  );
}

interface FliterButtonProps {
  /** None: no such pill. */
  gradeSubject?: GradeSubjectFilter;
  /**
   * Read only when `onPressTeacher` is given; its id marks the current teacher in the picker.
   */
  teacherInfo?: Named;
  /** None: no such pill. */
  onPressTeacher?: (teacher?: Named) => void;
  days: Days;
  /** The first day can't lie before today. */
  needMin?: boolean;
  /** Of the two days. */
  pattern?: string;
  /** Stands before the other filters. */
  children?: ReactNode;
  /**
   * Applied after the row's own style, so it can override the height or the padding.
   */
  style?: StyleProp<ViewStyle>;
}

/** The row of filters over a list of records. */
export const FliterButton = ({
  gradeSubject,
  teacherInfo,
  onPressTeacher,
  days,
  needMin,
  pattern,
  children,
  style,
}: FliterButtonProps) => (
  <View style={[styles.row, style]}>
    {children}
    {gradeSubject && <GradeSubjectPill {...gradeSubject} />}
    {onPressTeacher && (
      <Pill
        onPress={() => chooseTeacher({ title: '选择老师', selectId: teacherInfo?.id, onInfoChanged: onPressTeacher })}
      >
        <Choice name="老师" chosen={teacherInfo?.name} />
      </Pill>
    )}
    <View style={styles.days}>
      <FilterTime
        time={days.range.beginTime}
        defalutName="开始时间"
        pattern={pattern}
        needMin={needMin}
        didChangeTime={days.setBegin}
      />
      <Text style={styles.dash}>-</Text>
      <FilterTime time={days.range.endTime} defalutName="结束时间" pattern={pattern} didChangeTime={days.setEnd} />
    </View>
  </View>
);

/**
 * `column.list` is spread first, so the entries after it win over any it shares with them.
 */
const styles = StyleSheet.create({
  row: {
    ...column.list,
    height: 52,
    paddingHorizontal: 12,
    gap: 6,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  days: { gap: 4, flexDirection: 'row', alignItems: 'center' },
  dash: { fontSize: 13, color: colors.hint },
});
