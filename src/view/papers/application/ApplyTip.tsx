/*
 * Words a notice from the record that the route brings, without loading anything. The form page's
 * submit button starts a call here and sends no form.
 */
import { StyleSheet, Text } from 'react-native';
import { formatDate } from '@/domain/time/time';
import { useParams } from '@/nav/useParams';
import { showCall } from '@/service/people/callNumber';
import { colors } from '@/ui/colors';
import { FormPage } from '@/ui/layout/FormPage';

/** An application has been granted. */
export default function ApplyTip() {
  // The route must be opened with an `item`; destructuring a missing one throws.
  const { name, createTime } = useParams('ApplyTip').item;
  return (
    <FormPage submit={{ title: '联系管理员', enabled: true, onPress: () => void showCall() }}>
      <Text style={styles.text}>
        {`您在${formatDate(createTime, 'MM月dd日')}申请的《${name}》教辅已申请成功。我们将在3-5个工作日内为您整理好题库。`}
      </Text>
    </FormPage>
  );
}

const styles = StyleSheet.create({ text: { fontSize: 16, lineHeight: 28, color: colors.text } });
