import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useOrganSubjects } from '@/api/account/organs';
import { useQueryStudentClasses } from '@/api/evaluation/studentReports';
import type { Named } from '@/domain/account/user';
import { navigate } from '@/nav/navigation';
import type { PopupProps } from '@/popup/define';
import { ChipSection } from '@/popup/rows/ChipSection';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { useLogin } from '@/store/loginState';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';

/** The subject and the class whose lessons a family wants to see the child in. */
export default function ChooseSubjects({ hide, hideThen }: PopupProps) {
  const { id, name = '', sex, organDomain } = useLogin().student ?? {};
  const subjects = useOrganSubjects(organDomain?.id ?? '');
  const classes = useQueryStudentClasses();
  const [subjectId, setSubjectId] = useState<string>();
  const [classId, setClassId] = useState<string>();

  const open = () => navigate('SmartClassroom', { subjectId, classId, student: { id, name, sex } });
  const group = (title: string, items: Named[], chosen: string | undefined, choose: (id: string) => void) =>
    items.length > 0 && (
      <ChipSection
        title={title}
        items={items}
        needDot
        isSelected={(item) => item.id === chosen}
        onPress={(item) => choose(item.id)}
      />
    );
  return (
    <SheetFrame
      title="选择学科"
      hide={hide}
      confirm={{ enabled: !!subjectId && !!classId, onPress: () => hideThen(open) }}
      style={styles.sheet}
    >
      <ScrollView contentContainerStyle={column.form}>
        {group('学科', subjects.list, subjectId, setSubjectId)}
        {group('班级', classes.list, classId, setClassId)}
        <ListState query={[subjects, classes].filter(({ data }) => !data)} empty={null} style={styles.state} />
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ sheet: { height: 450 }, state: { paddingTop: 12 } });
