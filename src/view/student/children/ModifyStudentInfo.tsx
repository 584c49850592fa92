/*
 * Shows the name, sex, school and email of the student held in the login state, as rows that open
 * an editor. It keeps no copy of its own: the values come from `useLogin`, and a new name or sex
 * goes out through the one `change` helper. The school row has no `onPress` and is for reading
 * only, while the email has its own screen.
 */
import { StyleSheet } from 'react-native';
import { useUpdateStudentMutation } from '@/api/account/students';
import { navigate } from '@/nav/navigation';
import { chooseSex, sexName } from '@/service/people/chooseSex';
import { useLogin } from '@/store/loginState';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows } from '@/ui/rows/MenuRows';

/** The profile of the child in use, row by row to be changed. */
export default function ModifyStudentInfo() {
  const { student, organ } = useLogin();
  const { id = '', name, sex, email } = student ?? {};
  // Takes one field at a time and sends it with the id, so editing the name does not send the sex
  // along, nor the other way round.
  const change = (fields: { name: string } | { sex: number }) => useUpdateStudentMutation.start({ id, ...fields });
  return (
    <RowsPage>
      <MenuRows
        rows={[
          {
            title: '姓名',
            detail: name,
            onPress: () => navigate('ModifyUserName', { name, callback: (name: string) => change({ name }) }),
          },
          { title: '性别', detail: sexName(sex), onPress: () => chooseSex(sex, (sex) => change({ sex })) },
        ]}
      />
      <MenuRows style={styles.section} rows={[{ title: '学校', detail: organ?.organDomain.name }]} />
      <MenuRows
        style={styles.section}
        rows={[{ title: '绑定邮箱', detail: email, onPress: () => navigate('BindEmail', { isStudent: true }) }]}
      />
    </RowsPage>
  );
}

const styles = StyleSheet.create({ section: { marginTop: 25 } });
