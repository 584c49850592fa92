import { useRoute, type RouteProp } from '@react-navigation/native';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { copyToClipboard } from '@/popup/copyToClipboard';
import { Button } from '@/ui/Button';
import { colors } from '@/ui/colors';
import { publish_success } from '@/ui/images';

interface NewAccount {
  showName: string;
  username: string;
  password: string;
}

/** Hands over the account of a new student. Its first password is nowhere else. */
export default function CreateStudentSuccess() {
  const { showName, username, password } = useRoute<RouteProp<{ CreateStudentSuccess: NewAccount }>>().params;
  const account = [`账号：${username}`, `密码：${password}`];
  useNavHeader('', colors.white);
  return (
    <View style={styles.page}>
      <Image source={publish_success} style={styles.picture} />
      <Text style={styles.title}>{showName} 新建成功！</Text>
      <Text style={styles.hint}>您可以复制账号密码发送给学生登录禾川学伴App</Text>
      <View style={styles.account}>
        {account.map((line) => (
          <Text key={line} selectable style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
      <Button title="复制" enabled onPress={() => copyToClipboard(account.join('\n'))} containStyle={styles.copy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 48, paddingHorizontal: 24, backgroundColor: colors.white },
  picture: { width: 56, height: 56 },
  title: { marginTop: 20, fontSize: 20, fontWeight: 'bold', color: colors.text },
  hint: { marginTop: 12, fontSize: 14, lineHeight: 22, color: colors.hint, textAlign: 'center' },
  account: {
    width: '100%',
    maxWidth: 480,
    marginTop: 28,
    paddingVertical: 16,
    paddingHorizontal: 20,
    borderRadius: 12,
    backgroundColor: colors.page,
    gap: 10,
  },
  line: { fontSize: 16, color: colors.text },
  copy: { width: '100%', maxWidth: 480, marginTop: 28 },
});
