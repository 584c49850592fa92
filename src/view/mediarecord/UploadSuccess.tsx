/*
 * Offers two ways on after an upload: replacing this route by `MiniClass` or `Work`, depending on
 * `isFromMovie`, or starting the mutation for the work `qbId`.
 */
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { SuccessPage } from '@/ui/layout/SuccessPage';
import { useWorkItemInfoMutation } from '@/view/laying_code/layWork';

/** A work has been uploaded, and can get its dot pattern. */
export default function UploadSuccess() {
  const { qbId, isFromMovie } = useParams('UploadSuccess');
  const ways = [
    { title: '返回', onPress: () => replaceRoute(isFromMovie ? 'MiniClass' : 'Work') },
    { title: '自助铺码', onPress: () => useWorkItemInfoMutation.start({ id: qbId }) },
  ];
  return <SuccessPage title="上传成功" ways={ways} />;
}
