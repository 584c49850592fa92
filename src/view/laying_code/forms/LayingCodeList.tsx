/*
 * Lists the uploaded documents of one kind in the current school, each with one main action: share
 * the laid file or start a laying. The query feeds CardList, which draws the documents through
 * card. The actions are plain functions that start mutations without a hook in the component.
 */
import {
  useDeleteHandwritingsMutation,
  useHandwritingMaskDetailsMutation,
  useQueryHandwritingDetails,
} from '@/api/laying/formDocuments';
import { useAppQbrToMaskMutation } from '@/api/laying/tasks';
import type { HandwritingDetail } from '@/domain/laying/files';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { openShareView2 } from '@/service/share/ShareView2';
import { useLogin } from '@/store/loginState';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { FileCard } from '@/view/laying_code/FileCard';

const lay = (id: string) => useAppQbrToMaskMutation.start({ id, isQbOrQbr: 3, isAutoMark: 0 });

const share = (qbId: string) =>
  useHandwritingMaskDetailsMutation.start(
    { qbId },
    {
      // The answer may be null or empty; of several files the first is shared.
      opens: (laid) =>
        laid?.[0]
          ? openShareView2({ title: '分享', fileUrl: laid[0].destPdf, printEnable: true })
          : Toast.error('铺码列表为空'),
    },
  );

/**
 * Asks first; a declined confirm starts nothing.
 */
async function remove(id: string) {
  if (await confirm({ title: '确定要删除吗？' })) useDeleteHandwritingsMutation.start({ id });
}

/** The school's documents for one kind of record; the user's own can be deleted. */
export function LayingCodeList({ type }: { type?: number }) {
  const { user, organ } = useLogin();
  const query = useQueryHandwritingDetails({ type, organId: organ?.id });

  function card({ id, name, createTime, isMask, createId }: HandwritingDetail) {
    // An isMask of 0 offers sharing; any other value, or none, offers laying.
    const content = (
      <FileCard name={name} time={createTime}>
        {isMask === 0 ? (
          <SmallButton look="tinted" title="下载文件" onPress={() => share(id)} />
        ) : (
          <SmallButton look="tinted" title="去铺码" onPress={() => lay(id)} />
        )}
      </FileCard>
    );
    // Documents created by someone else get no onDelete.
    return (
      <DeletableCard onDelete={createId === user?.id ? () => void remove(id) : undefined}>{content}</DeletableCard>
    );
  }
  return <CardList query={query} card={card} emptyTitle="暂无内容，您需要先上传要铺码的文件" />;
}
