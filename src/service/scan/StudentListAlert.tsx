/*
 * Lets a parent choose a child and a student number, then sends both to be checked. Submitting
 * doesn't close the dialog: the mutation in `joinClass` does so before it adds the child, and the
 * form is held while the request is pending.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { StudentRecord } from '@/domain/account/user';
import { CheckList } from '@/popup/alerts/CheckList';
import { DialogBox } from '@/popup/alerts/DialogBox';
import type { PopupProps } from '@/popup/define';
import { HeldForm } from '@/popup/HeldForm';
import { useIsOpen } from '@/popup/useIsOpen';
import { useStudentNumExistsInClassMutation } from './joinClass';
import { StudentNumber } from './StudentNumber';

interface StudentListAlertProps extends PopupProps {
  /** The parent's children. */
  students: StudentRecord[];
  /** The class to join. */
  classId: string;
}

/**
 * A missing list and an empty one both mean that the child has no class yet.
 */
const isInClass = ({ classes }: StudentRecord) => !!classes?.length;

/** Asks a parent who joins the class, and under which number. */
export default function StudentListAlert({ students, classId, hide }: StudentListAlertProps) {
  // Only the first child can be preselected, and only without a class. If the first has one and
  // the second doesn't, nobody is chosen and the parent must pick.
  const [student, choose] = useState(() => students.slice(0, 1).find((first) => !isInClass(first)));
  const [studentNum, setStudentNum] = useState('');
  // Travels with the request, so that `joinClass` can see after the answer whether the dialog was
  // closed meanwhile and then drop the join.
  const isOpen = useIsOpen();
  const { mutate, isPending } = useStudentNumExistsInClassMutation();
  const submit = () => {
    if (!student) return;
    mutate({ studentName: student.name, studentId: student.id, studentNum, classId, verifyIsLogin: true, isOpen });
  };
  return (
    <DialogBox title="扫码进班" hide={hide} enabled={!!student && !!studentNum} submit={submit}>
      <HeldForm isHeld={isPending} style={styles.form}>
        <CheckList
          items={students}
          chosen={student?.id}
          choose={choose}
          noteOf={(each) => (isInClass(each) ? '已进班' : undefined)}
        />
        <StudentNumber value={studentNum} onChange={setStudentNum} style={styles.number} />
      </HeldForm>
    </DialogBox>
  );
}

const styles = StyleSheet.create({ form: { flexShrink: 1 }, number: { marginHorizontal: 20, borderTopWidth: 1 } });
