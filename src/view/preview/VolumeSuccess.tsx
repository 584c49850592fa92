import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { openShareView } from '@/service/share/ShareView';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** A paper was made: look at it, or share and print it. */
export default function VolumeSuccess() {
  const paper = useParams('VolumeSuccess');
  return (
    <SuccessPage
      title="出卷成功!"
      hint="您可以在错题管理-我的错卷 中核对答案并再次标错。"
      ways={[
        { title: '查看预览', look: 'outlined', onPress: () => navigate('PreviewPdf', { ...paper }) },
        { title: '分享打印', onPress: () => openShareView(paper) },
      ]}
    />
  );
}
