/*
 * Lists the teacher's aids to open, delete or add to. Each opening is remembered in storage by
 * `chosen`. With `autoEnter` the screen gives way to the remembered aid as soon as the list holds
 * one; without it, the screen stays so that another can be chosen.
 */
import { useEffect, useState } from 'react';
import { useDeleteOwnUserQuestionBankMutation, useQueryOwnCheckQuestionBanks } from '@/api/papers/questionBanks';
import { lastTeachingTopicKey } from '@/config/storageKeys';
import { teachingTopicParams, type QbListItem, type TeachingTopicParams } from '@/domain/papers/questionBank';
import { includeRouteNames, navigate, replaceRoute } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { readRecord, storage } from '@/platform/storage/storage';
import { CreateButton } from '@/ui/buttons/CreateButton';
import { SwipeRow } from '@/ui/rows/SwipeRow';
import { BookRenderItem } from './BankCard';
import { BankList } from './BankList';
import { useWorkManagerStatus } from './useWorkManagerStatus';

/**
 * Builds the parameters and stores them in the same step. Both ways into `ChooseTeachingTopic`
 * pass through here, so the entry is that of the latest opening; a call just to get parameters
 * would overwrite it.
 */
function chosen(aid: QbListItem) {
  const params = teachingTopicParams(aid);
  storage.set(lastTeachingTopicKey, JSON.stringify(params));
  return params;
}

/** The stored entry may be another user's, so it only says which of the listed aids to take. */
function enterLastChosen(aids: QbListItem[] = []) {
  const last = readRecord<TeachingTopicParams>(lastTeachingTopicKey);
  // With 7 stored, the aids 3 and 7 give 7, while 3 and 5 give the first, 3. An empty list gives
  // undefined, and nothing is entered.
  const aid = aids.find(({ id }) => id === last?.questionBankId) ?? aids[0];
  // Replacing takes this list off the way back; otherwise going back would land on a screen made
  // to enter at once.
  if (aid && includeRouteNames(['UserTeachingList', 'TotalTeaching'])) replaceRoute('ChooseTeachingTopic', chosen(aid));
}

/** The teacher's own teaching aids. */
export default function UserTeachingList() {
  const { autoEnter } = useParams('UserTeachingList');
  const [questionBankFullName, search] = useState<string | null>(null);
  const query = useQueryOwnCheckQuestionBanks({ questionBankFullName, qbType: 1, ...useWorkManagerStatus() });
  const aids = query.data?.qbList;
  useNavHeader(autoEnter ? '教辅选题' : '更换教辅');
  // Runs again when `aids` changes. Before the data is there, `aids` is undefined and counts as
  // empty, so the screen waits. A teacher with no aids stays here with the hint until a filled
  // list arrives.
  useEffect(() => {
    if (autoEnter) enterLastChosen(aids);
  }, [autoEnter, aids]);
  return (
    <BankList
      query={query}
      search={questionBankFullName}
      onSearch={search}
      emptyTitle="您还没有教辅，赶快去添加教辅吧～"
      card={(aid) => (
        <SwipeRow onPress={() => useDeleteOwnUserQuestionBankMutation.start({ id: aid.userQbId ?? '' })}>
          <BookRenderItem item={aid} onPress={() => navigate('ChooseTeachingTopic', chosen(aid))} />
        </SwipeRow>
      )}
      button={<CreateButton title="添加教辅" onPress={() => navigate('TotalTeaching')} />}
    />
  );
}
