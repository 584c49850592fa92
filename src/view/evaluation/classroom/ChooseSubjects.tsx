/*
 * Collects one subject and one class for the logged-in student, then opens SmartClassroom with
 * both ids and the student. Two reads feed two chip sections drawn from one list of descriptions.
 * A tap writes the id into that section's own state, and the sheet can be confirmed once both
 * states are set.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useOrganSubjects } from '@/api/account/organs';
import { useQueryStudentClasses } from '@/api/evaluation/studentReports';
import { navigate } from '@/nav/navigation';
import type { PopupProps } from '@/popup/define';
import { ChipSection } from '@/popup/rows/ChipSection';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useLogin } from '@/store/loginState';
import { column } from '@/ui/layout/column';

/** The subject and the class whose lessons a family wants to see the child in. */
export default function ChooseSubjects({ hide, hideThen }: PopupProps) {
  // Without a logged-in student the empty object keeps the destructuring from throwing; id, sex
  // and organDomain are then undefined.
  const { id, name = '', sex, organDomain } = useLogin().student ?? {};
  const subjects = useOrganSubjects(organDomain?.id ?? '');
  const classes = useQueryStudentClasses();
  const [subjectId, setSubjectId] = useState<string>();
  const [classId, setClassId] = useState<string>();

  const open = () => navigate('SmartClassroom', { subjectId, classId, student: { id, name, sex } });
  // Holds what differs between the two sections. chosen and choose are taken out when drawing, and
  // the rest is spread into ChipSection.
  const sections = [
    { title: '学科', query: subjects, emptyText: '暂无学科', chosen: subjectId, choose: setSubjectId },
    { title: '班级', query: classes, emptyText: '还没有加入班级，请先扫码进班', chosen: classId, choose: setClassId },
  ];
  return (
    <SheetFrame
      title="选择学科"
      hide={hide}
      confirm={{ enabled: !!subjectId && !!classId, onPress: () => hideThen(open) }}
      style={styles.sheet}
    >
      <ScrollView contentContainerStyle={column.form}>
        {sections.map(({ chosen, choose, ...section }) => (
          <ChipSection
            key={section.title}
            {...section}
            needDot
            items={section.query.list}
            isSelected={({ id }) => id === chosen}
            onPress={({ id }) => choose(id)}
          />
        ))}
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ sheet: { height: 450 } });
