import { navigate, removeRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { publishToClasses } from '@/service/publishing/publishToClasses';
import { SuccessPage } from '@/ui/layout/SuccessPage';

/** A document has been made; the way back passes over the lists that its questions came from. */
export default function CreateSuccess() {
  const paper = useParams('CreateSuccess');
  useViewDidAppear(() => {
    removeRoute('UserTeachingList');
    removeRoute('PaperList');
  });
  const publish = () =>
    void publishToClasses({ isQbOrQbr: 2, qbId: paper.qbrId, title: paper.qbrName }, { isFirst: true });
  return (
    <SuccessPage
      title="创建成功!"
      hint="您可以选择发布给班级或者查看此份作业"
      ways={[
        { title: '发布班级', onPress: publish },
        { title: '查看', onPress: () => navigate('PreviewPdf', paper) },
      ]}
    />
  );
}
