/*
 * Confirms a sent application; its one button goes back a page.
 */
import { goBack } from '@/nav/navigation';
import { SuccessPage } from '@/ui/layout/SuccessPage';

export default function ApplySuccess() {
  return (
    <SuccessPage
      title="提交成功！"
      hint="我们会在1天之内给您答复，请耐心等待。"
      ways={[{ title: '确定', onPress: goBack }]}
    />
  );
}
