/*
 * Shows one page of a teaching aid as a picture whose question boxes go in and out of the picking
 * basket. The aid from the route parameters drives two things: `usePageTurning`, which reads the
 * page, and the scope, which selects the basket and later the paper made from it. The page bar,
 * the catalogue and a sideways swipe all change the page through that one hook. Taps on boxes and
 * the select-all row change the same basket that `PickingBar` counts and submits.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useQueryNewNeatenQbts, useQueryOneQbOnePagePic } from '@/api/papers/questionBanks';
import { BasketKind } from '@/domain/papers/basket';
import { entryOf, isAllPicked, pickableBoxes } from '@/domain/papers/picking';
import type { PageRange } from '@/domain/papers/questionBank';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { usePickingBasket } from '@/service/topics/usePickingBasket';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { CheckRow } from '@/ui/rows/CheckRow';
import { ImageTeachingTopic } from './ImageTeachingTopic';
import { PickingBar } from './PickingBar';
import { setUpPickedPaper } from './setUpPickedPaper';
import { showTeachingCatalogue } from './TeachingCatalogue';
import { TopicChoosePage } from './TopicChoosePage';
import { usePageTurning } from './usePageTurning';

interface CatalogueButtonProps {
  questionBankId: string;
  onChangeQbPage: (page: number) => void;
}

/**
 * Renders nothing while the catalogue is loading, and also when the aid has no entries, so the
 * button never opens an empty sheet.
 */
function CatalogueButton({ questionBankId, onChangeQbPage }: CatalogueButtonProps) {
  const entries = useQueryNewNeatenQbts({ questionBankId }).data?.dateList;
  if (!entries?.length) return null;
  return <SmallButton title="目录" onPress={() => showTeachingCatalogue({ entries, onPress: onChangeQbPage })} />;
}

/** The printed pages of a teaching aid, on which a tap picks a question. */
export default function ChooseTeachingTopic() {
  const aid = useParams('ChooseTeachingTopic');
  const { questionBankId } = aid;
  // The basket and the paper setup share this one object, so the paper is made from the basket
  // that the boxes filled.
  const scope = { qbtRedisKeyType: aid.qbtRedisKeyType ?? BasketKind.picked, subjectId: aid.subjectId };
  const basket = usePickingBasket(scope);
  const { query, turnTo, swipe } = usePageTurning(useQueryOneQbOnePagePic, aid);

  // The page bar keeps its numbers while the next page of the same aid is on its way.
  const [kept, keep] = useState<{ questionBankId: string; range: PageRange }>();
  // Setting state while rendering makes React render again at once. The comparison by reference
  // ends that loop: after `keep`, the kept range is the very object in `query.data`. The aid's id
  // is stored along with it so that a range kept from another aid is not shown; the bar then gets
  // an empty range.
  if (query.data && query.data !== kept?.range) keep({ questionBankId, range: query.data });

  const picture = query.data?.qbZipPicDomain;
  const boxes = picture?.userMarkCanvasDatas ?? [];
  const isAll = isAllPicked(boxes, basket.ids);
  // Works as a switch for the current page. With five pickable boxes of which two are in the
  // basket, the three others are added; with all five in it, all five are removed. The empty case
  // has to come first, since there is nothing to add or remove then.
  function pickAll() {
    const entries = pickableBoxes(boxes).map(({ questionBankTopicDomain }) => entryOf(questionBankTopicDomain));
    if (entries.length === 0) Toast.error('本页没有需要添加的题目哦！');
    else if (isAll) basket.remove(entries);
    else basket.add(entries.filter(({ questionBankTopicId }) => !basket.ids.has(questionBankTopicId)));
  }
  return (
    <View style={styles.screen}>
      <TopicChoosePage range={kept?.questionBankId === questionBankId ? kept.range : {}} onPageChange={turnTo} />
      <View style={styles.tools}>
        <SmallButton title="更换教辅" onPress={() => navigate('UserTeachingList', {})} />
        <CatalogueButton questionBankId={questionBankId} onChangeQbPage={turnTo} />
        <CheckRow name="全选" checked={isAll} onPress={pickAll} style={styles.all} />
      </View>
      <View style={styles.page}>
        {picture ? (
          <ImageTeachingTopic
            key={picture.picUrl}
            qbZipPicDomain={picture}
            ids={basket.ids}
            onPress={({ questionBankTopicDomain }) => basket.toggle(entryOf(questionBankTopicDomain))}
            onMove={swipe}
          />
        ) : (
          <ListState query={query} emptyTitle="当前教辅无图片" />
        )}
      </View>
      <PickingBar basket={basket} setUpPaper={() => setUpPickedPaper(scope)} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  tools: { ...column.list, paddingHorizontal: 16, paddingBottom: 8, flexDirection: 'row', gap: 12 },
  all: { minHeight: 30, marginLeft: 'auto' },
  page: { flex: 1 },
});
