/*
 * A static help page with two lines on saving a file locally before uploading it, the second for
 * iOS.
 */
import { StyleSheet, Text } from 'react-native';
import { colors } from '@/ui/colors';
import { FormPage } from '@/ui/layout/FormPage';

export default function Nofile() {
  return (
    <FormPage>
      <Text style={styles.line}>1.请先将要上传的文件保存到本地</Text>
      <Text style={styles.line}>2.ios保存到本地：打开文件—点击右上角—用 其他应用打开—存储到“文件”</Text>
    </FormPage>
  );
}

const styles = StyleSheet.create({ line: { marginBottom: 12, fontSize: 16, lineHeight: 26, color: colors.text } });
