import { StyleSheet } from 'react-native';
import { goBack } from '@/nav/navigation';
import { Button } from '@/ui/buttons/Button';
import { column } from '@/ui/layout/column';
import { SuccessPage } from '@/ui/layout/SuccessPage';

export default function ApplySuccess() {
  return (
    <SuccessPage title="提交成功！" hint="我们会在1天之内给您答复，请耐心等待。">
      <Button enabled title="确定" onPress={goBack} containStyle={styles.button} />
    </SuccessPage>
  );
}

const styles = StyleSheet.create({ button: { ...column.form, marginTop: 40 } });
