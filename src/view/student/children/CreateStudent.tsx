/*
 * Collects a name and a sex, creates the student and then hands the new id to the login check.
 * Both requests run as one `useSteps` run and carry the same `from`, and `showAdded` gets an
 * origin of its own as the success callback. While the run is busy the button is off, so a second
 * press cannot create the child twice.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useCreateStudentMutation } from '@/api/account/students';
import { dayText } from '@/domain/time/calendar';
import type { Origin } from '@/nav/origin';
import { useSteps } from '@/nav/useSteps';
import { Toast } from '@/popup/Toast';
import { useCheckAutoLoginStudentMutation } from '@/service/login/login';
import { leaveAddStudent } from '@/service/people/leaveAddStudent';
import { FormPage } from '@/ui/layout/FormPage';
import { FormRow } from '@/ui/rows/FormRow';
import { Radios } from '@/ui/rows/Radios';
import { StudentName } from './StudentName';

// prettier-ignore
const sexes: [string, number][] = [['男生', 1], ['女生', 0]];

function showAdded(from: Origin) {
  Toast.success('添加成功');
  leaveAddStudent(from);
}

/** Adds a child to the parent's account; the only one is chosen at once. */
export default function CreateStudent() {
  const [name, setName] = useState('');
  const [sex, setSex] = useState(1);
  const { isBusy, run } = useSteps();

  function create() {
    Keyboard.dismiss();
    // The button is enabled by any text, even blanks alone, so this trimmed check is what stops a
    // name of spaces.
    if (!name.trim()) return Toast.error('请输入姓名');
    void run(async (from) => {
      const student = { name: name.trim(), sex, brith: dayText(new Date()) };
      // The second request needs the id that this one returns; if this one rejects, the check is
      // not sent.
      const { id } = await useCreateStudentMutation.send(student, { from });
      await useCheckAutoLoginStudentMutation.send({ studentId: id, createSuccessCallback: showAdded }, { from });
    });
  }

  return (
    <FormPage submit={{ title: '确定', enabled: !!name && !isBusy, onPress: create }}>
      <StudentName value={name} onChange={setName} />
      <FormRow label="性别">
        <Radios choices={sexes} value={sex} onChange={setSex} />
      </FormRow>
    </FormPage>
  );
}
