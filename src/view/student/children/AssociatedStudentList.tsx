/*
 * Lets the user pick one student from a list that the route hands over in `data`; nothing is read
 * from the server here. A tap on a row only stores its id, and the button of `ChoicePage` sends
 * that id inside a `useSteps` run. Nothing is ticked at first, so even a list of one needs a tap
 * before it can be sent.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { Toast } from '@/popup/Toast';
import { useXqUserReferenceStudentMutation } from '@/service/people/association';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';
import { ArrowRowItem } from '@/ui/rows/ArrowRowItem';
import { ChoicePage } from './ChoicePage';

/** The children of the parent whose number was proven. */
export default function AssociatedStudentList() {
  const students = useParams('AssociatedStudentList').data ?? [];
  const [studentId, choose] = useState<string>();
  const { run } = useSteps();
  function submit() {
    if (studentId) void run(() => useXqUserReferenceStudentMutation.send({ studentId }));
    else Toast.error('请选择关联的学生');
  }
  // No `submit` is passed here, so the empty page has no button to press. The check stands below
  // all hooks, whose order must not depend on the length of the list.
  if (students.length === 0) {
    return (
      <ChoicePage>
        <EmptyComponent title="当前号码没有可以关联的学生" />
      </ChoicePage>
    );
  }
  return (
    <ChoicePage submit={submit}>
      <Text style={styles.title}>请选择要关联的学生</Text>
      {students.map(({ id, name }, index) => (
        <ArrowRowItem
          key={id}
          title={name}
          isFirst={index === 0}
          isLast={index === students.length - 1}
          checked={id === studentId}
          onPress={() => choose(id)}
        />
      ))}
    </ChoicePage>
  );
}

const styles = StyleSheet.create({
  title: { marginHorizontal: 32, marginBottom: 12, fontSize: 14, color: colors.secondary },
});
