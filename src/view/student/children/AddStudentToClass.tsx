/*
 * Collects a name and a student number and sends them with the class id from the route to a
 * mutation that takes up the joining. Nothing is done with the result here.
 */
import { useState } from 'react';
import { Keyboard } from 'react-native';
import { useParams } from '@/nav/useParams';
import { useSteps } from '@/nav/useSteps';
import { Toast } from '@/popup/Toast';
import { useStudentNumExistsInClassMutation } from '@/service/scan/joinClass';
import { StudentNumber } from '@/service/scan/StudentNumber';
import { FormPage } from '@/ui/layout/FormPage';
import { StudentName } from './StudentName';

/** Creates a child in the class whose code was scanned. */
export default function AddStudentToClass() {
  const { classId } = useParams('AddStudentToClass');
  const [name, setName] = useState('');
  const [studentNum, setStudentNum] = useState('');
  // `isBusy` disables the button while a request runs, so a second press can't send the same
  // student again.
  const { isBusy, run } = useSteps();

  function join() {
    Keyboard.dismiss();
    // The button accepts a name of spaces only, so the trimmed name is checked once more before
    // sending.
    const studentName = name.trim();
    if (studentName) void run(() => useStudentNumExistsInClassMutation.send({ studentName, studentNum, classId }));
    else Toast.error('请输入姓名');
  }

  return (
    <FormPage submit={{ title: '确定', enabled: !!name && !!studentNum && !isBusy, onPress: join }}>
      <StudentName value={name} onChange={setName} />
      <StudentNumber value={studentNum} onChange={setStudentNum} />
    </FormPage>
  );
}
