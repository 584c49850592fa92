import { StyleSheet, Text, View } from 'react-native';
import type { AnswerRecord } from '@/domain/reports/workReports';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { showStudents } from './ShowStudents';

interface StudentCountProps {
  /** What is counted, for those who can't see what stands beside it. */
  label: string;
  students?: AnswerRecord[];
  count?: number;
  unit?: string;
}

/** A number of students; a tap tells who they are. */
export const StudentCount = ({ label, students, count = students?.length ?? 0, unit }: StudentCountProps) => (
  <TouchableWithoutFeedback accessibilityLabel={`${label} ${count}人`} onPress={() => showStudents(students)}>
    <View style={styles.target}>
      <Text style={styles.count}>
        {count}
        {unit}
      </Text>
    </View>
  </TouchableWithoutFeedback>
);

const styles = StyleSheet.create({
  // For a finger it reaches over what stands beside it.
  target: { height: 33, paddingHorizontal: 12, marginHorizontal: -6, zIndex: 1, justifyContent: 'center' },
  count: { fontSize: 14, color: colors.primary, textDecorationLine: 'underline' },
});
