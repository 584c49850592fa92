/*
 * Defines a sheet that lists students and reports the place of the one pressed;
 * `openWeeklyStudentList` opens it with the list, the current place and the callback.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { ClassStudent } from '@/domain/classes/classStudent';
import { studentLabel } from '@/domain/classes/studentLabel';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ListItemItem } from '@/ui/rows/ListItemItem';
import { reportStyles } from '../reportStyles';

export const weeklyStudentListComponentName = 'PopStudentList';

interface WeeklyStudentListProps extends PopupProps {
  data: ClassStudent[];
  /**
   * The place to mark as selected; the sheet doesn't move the mark itself, as a press closes it.
   */
  index: number;
  /** Called once the sheet has closed. */
  onIndexChanged: (index: number) => void;
}

/**
 * The place handed on counts within `data`, so the caller must read it against that same list.
 */
const WeeklyStudentList = ({ data, index, onIndexChanged, hide, hideThen }: WeeklyStudentListProps) => (
  <SheetFrame title="学生列表" hide={hide} style={styles.sheet}>
    <ScrollView contentContainerStyle={reportStyles.content}>
      {data.map((student, place) => (
        <ListItemItem
          key={student.id}
          name={studentLabel(student)}
          isSelected={place === index}
          onPress={() => hideThen(() => onIndexChanged(place))}
        />
      ))}
    </ScrollView>
  </SheetFrame>
);

export const openWeeklyStudentList = defineSheet(weeklyStudentListComponentName, WeeklyStudentList);

const styles = StyleSheet.create({ sheet: { height: 360 } });
