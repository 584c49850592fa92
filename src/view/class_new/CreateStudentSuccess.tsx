/*
 * Shows a newly created student's name, account and password and lets the user copy the latter
 * two. Everything comes from the route's parameters and nothing is loaded here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** Hands over the account of a new student. Its first password is nowhere else. */
export default function CreateStudentSuccess() {
  const { showName, username, password } = useParams('CreateStudentSuccess');
  // The same lines are shown and, joined by a line break, copied. They also serve as React keys:
  // their labels keep them distinct even if account and password are equal.
  const account = [`账号：${username}`, `密码：${password}`];
  useNavHeader('', colors.white);
  return (
    <SuccessPage
      title={`${showName} 新建成功！`}
      hint="您可以复制账号密码发送给学生登录禾川学伴App"
      ways={[{ title: '复制', onPress: () => copyToClipboard(account.join('\n')) }]}
    >
      <View style={styles.account}>
        {account.map((line) => (
          <Text key={line} selectable style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </SuccessPage>
  );
}

const styles = StyleSheet.create({
  account: {
    ...column.form,
    marginTop: 28,
    paddingVertical: 16,
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: colors.page,
    gap: 10,
  },
  line: { fontSize: 16, color: colors.text },
});
