import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useWorkItemInfoMutation } from '@/view/laying_code/layWork';
import { Uploaded } from './Uploaded';

/** A work has been uploaded, and can get its dot pattern. */
export default function UploadSuccess() {
  const { qbId, isFromMovie } = useParams('UploadSuccess');
  const ways = {
    返回: () => replaceRoute(isFromMovie ? 'MiniClass' : 'Work'),
    自助铺码: () => useWorkItemInfoMutation.start({ id: qbId }),
  };
  return <Uploaded ways={ways} />;
}
