/*
 * Shows the student's name, sex, school and email as groups of menu rows, read from the login
 * state. The rows keep no copy: name and sex are changed through a mutation, the email on a page
 * of its own.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useUpdateStudentMutation } from '@/api/students';
import { navigate } from '@/nav/navigation';
import { chooseSex, sexs } from '@/service/ChooseSex';
import { useLogin } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { MenuRows, type MenuRow } from '@/ui/MenuRows';

/** The profile of the child in use. */
export default function ModifyStudentInfo() {
  const { student, organ } = useLogin();
  // Without a student the page still renders, with an empty id and details that are undefined.
  const { id = '', name, sex, email } = student ?? {};
  // Sends the id with just the one field that was changed.
  const change = (fields: { name: string } | { sex: number }) => useUpdateStudentMutation.start({ id, ...fields });

  // Any truthy `sex` shows the text at place 1, while 0 and a missing value show the one at 0. The
  // school can't be changed here: its row has no arrow and its press does nothing.
  const groups: MenuRow[][] = [
    [
      { title: '姓名', detail: name, onPress: () => navigate('ModifyUserName', { name, callback: (name: string) => change({ name }) }) },
      { title: '性别', detail: sexs[sex ? 1 : 0], onPress: () => chooseSex(sex, (sex) => change({ sex })) },
    ],
    [{ title: '学校', detail: organ?.organDomain.name, showArrow: false, onPress: () => undefined }],
    [{ title: '绑定邮箱', detail: email, onPress: () => navigate('BindEmail', { isStudent: true }) }],
  ];
  // The title of a group's first row is its key, so these titles must differ. Only groups after
  // the first get the gap above.
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.column}>
      {groups.map((rows, index) => (
        <MenuRows key={rows[0]?.title} rows={rows} style={index > 0 && styles.group} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  column: { width: '100%', maxWidth: 560, alignSelf: 'center' },
  group: { marginTop: 25 },
});
