/*
 * Lists the user's cards, each a CardListItem that can be deleted after a confirmation.
 */
import { useCardListData } from '@/api/works/answerCards';
import { useDeleteQuestionRegroupsMutation } from '@/api/works/works';
import type { Work } from '@/domain/works/work';
import { useNavHeader } from '@/nav/useNavHeader';
import { confirm } from '@/popup/confirm';
import { CardList } from '@/ui/cards/CardList';
import { DeletableCard } from '@/ui/cards/DeletableCard';
import { CardListItem } from './CardListItem';

/**
 * Deletes by the id of the question bank and falls back to the work's own id when that is missing,
 * empty or 0. A declined confirmation changes nothing.
 */
async function remove({ id, userQuestionBankDomain }: Work) {
  if (await confirm({ title: '此操作将会删除该答题卡所有数据，确定要删除吗？' }))
    useDeleteQuestionRegroupsMutation.start({ questionBankId: userQuestionBankDomain?.questionBankId || id });
}

export default function MyCard() {
  useNavHeader('我的题卡');
  return (
    <CardList
      query={useCardListData()}
      emptyTitle="暂无答题卡数据"
      card={(item) => (
        <DeletableCard onDelete={() => void remove(item)}>
          <CardListItem item={item} />
        </DeletableCard>
      )}
    />
  );
}
