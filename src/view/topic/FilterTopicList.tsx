/*
 * Lets a teacher choose questions for a paper from a fixed list and from the similar ones offered
 * under each. Ticks on the listed questions are local state, while picks of similar ones live in
 * the `volume` slice; `pickedQuestions` joins both, and the result is copied to the preview slice.
 * Submitting fills the server's basket with the same choice and sets up the paper, and the basket
 * has to be emptied before that. Both slices are reset when the page goes.
 */
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, Switch, Text, View } from 'react-native';
import { emptyBasketQuietly, useDeleteOwnAllQbtRedisMutation } from '@/api/papers/basket';
import { BasketKind } from '@/domain/papers/basket';
import { basketEntries, pickedQuestions } from '@/domain/papers/wrongPicks';
import { toggled } from '@/domain/toggled';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { useSetUpUnifiedPaper } from '@/service/publishing/openPaperPublishSetting';
import { previewOneTopic } from '@/service/topics/PreviewOneTopic';
import { previewTopics } from '@/service/topics/PreviewTopic';
import { ScoreItem } from '@/service/topics/ScoreItem';
import { TopicBottomAction } from '@/service/topics/TopicBottomAction';
import { TopicItem } from '@/service/topics/TopicItem';
import { changeTopic } from '@/store/slices/previewTopic';
import { Choice } from '@/store/slices/questionFilter';
import { changeSelectIds, changeSelectMatchData, resetSelectData } from '@/store/slices/volume';
import { dispatch, useSelector } from '@/store/store';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { whiteThumb } from '@/ui/inputs/whiteThumb';
import { column, useColumnWidth } from '@/ui/layout/column';

/**
 * A question without a count reads as used 0 times.
 */
const countText = ({ useCount }: QuestionBankTopicDomain) => `出卷引用 ${useCount ?? 0} 次`;

/** The choice among a class's wrong questions, and those like them, for one paper. */
export default function FilterTopicList() {
  const { data, gradeId, subjectId, editionId } = useParams('FilterTopicList');
  // Kept from the first render, so the rows and their ids stay the same however the route's params
  // change later.
  const [listed] = useState(data.detailList ?? []);
  const allIds = listed.map(({ id }) => id);
  // Starts with every listed question ticked.
  const [selectTopicIds, setIds] = useState(allIds);
  const [hasDetails, setHasDetails] = useState(true);
  const { selectMatchData, unfoldTopicIds, unfoldTopicCount } = useSelector(({ volume }) => volume);
  const maxWidth = useColumnWidth('list');
  const setUpPaper = useSetUpUnifiedPaper();
  const params = { gradeId, subjectId, editionId };
  const scope = { ...params, qbtRedisKeyType: BasketKind.wrong };

  // The memo keeps the array's identity until a choice changes; without it the effect below would
  // dispatch at every render.
  const picked = useMemo(
    () => pickedQuestions(listed, { selectTopicIds, selectMatchData }),
    [listed, selectTopicIds, selectMatchData],
  );
  useEffect(() => void dispatch(changeTopic(picked)), [picked]);

  // What is known of the server's basket. It starts `unknown`, becomes `empty` only when the early
  // emptying succeeded before any submit, and is `filled` from the first submit on. Held in a ref,
  // because a change needn't draw anything.
  const basket = useRef<'unknown' | 'empty' | 'filled'>('unknown');
  // An effect event, so that the mount effect can use the current `scope` without listing it as a
  // dependency and running again.
  const emptyBasket = useEffectEvent(async () => {
    // A slow reply says nothing of what has been put in since.
    if ((await emptyBasketQuietly(scope)) && basket.current === 'unknown') basket.current = 'empty';
  });
  // Empties the basket ahead of time, so that the first submit can usually skip that wait. The
  // cleanup clears the shared slices, or the next visit would start with this one's picks.
  useEffect(() => {
    void emptyBasket();
    return () => {
      dispatch(resetSelectData());
      dispatch(changeTopic([]));
    };
  }, []);

  // With nothing picked it stops at the toast and leaves the basket as it was.
  function submit() {
    if (picked.length === 0) return Toast.error('请勾选题目');
    // Closes over the choice at the moment of the press, so ticks changed while the basket is
    // being emptied don't alter what is sent.
    const fill = () =>
      setUpPaper({ ...scope, qbtRedisDomains: basketEntries(listed, { selectTopicIds, selectMatchData }) });
    // Anything but a known empty basket is emptied first, and `fill` runs as that mutation's
    // `opens`. A second submit thus replaces the first one's questions instead of adding to them.
    if (basket.current === 'empty') fill();
    else useDeleteOwnAllQbtRedisMutation.start(scope, { opens: fill });
    // Set at once, without waiting for the fill, so that a late reply to the early emptying can't
    // mark the basket as empty again.
    basket.current = 'filled';
  }
  // Handed to the preview for taking a question out. One from the list is unticked by `id`; any
  // other came in as a similar question, so it gets the same action that `onPick` sends.
  function deleteTopic(topic: QuestionBankTopicDomain) {
    const { id, topicId, questionBankId = '', masterTopicId = '' } = topic;
    if (allIds.includes(id)) setIds((ids) => ids.filter((each) => each !== id));
    else dispatch(changeSelectMatchData({ topicId, questionBankId, masterTopicId, topic }));
  }
  // Unfolding is looked up by `id` but the number of picks by `topicId`; the two keys aren't
  // interchangeable.
  const row = (item: QuestionBankTopicDomain) => (
    <View role="listitem" style={styles.item}>
      <TopicItem
        questionNumber={item.questionNumber}
        showQbtContent={item.showQbtContent}
        zoomScalePhoneTopic={item.zoomScalePhoneTopic}
        maxWidth={maxWidth}
        isSelected={selectTopicIds.includes(item.id)}
        onPress={() => setIds(toggled(selectTopicIds, item.id))}
        previewAction={() => previewOneTopic({ topic: item })}
      />
      {hasDetails && (
        <ScoreItem
          item={item}
          params={params}
          countText={countText}
          maxWidth={maxWidth}
          unFold={unfoldTopicIds.includes(item.id)}
          onPress={() => dispatch(changeSelectIds({ type: Choice.Unfolded, selectId: item.id }))}
          selectCount={unfoldTopicCount[item.topicId]}
          picks={selectMatchData}
          onPick={(match) => dispatch(changeSelectMatchData(match))}
        />
      )}
    </View>
  );
  // Comparing lengths is enough because ticks come only from the list: with 11 of 12 ticked the
  // button offers "全选", with 12 it offers "取消全选".
  const hasAll = selectTopicIds.length === listed.length;
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <Text style={styles.label}>题目详情</Text>
        <Switch
          aria-label="题目详情"
          value={hasDetails}
          onValueChange={setHasDetails}
          trackColor={{ false: colors.line, true: colors.primary }}
          {...whiteThumb}
        />
        <TextButton
          title={hasAll ? '取消全选' : '全选'}
          wait={0}
          onPress={() => setIds(hasAll ? [] : allIds)}
          style={styles.all}
        />
      </View>
      <FlatList data={listed} renderItem={({ item }) => row(item)} contentContainerStyle={column.list} />
      <TopicBottomAction
        totalCount={picked.length}
        previewAction={() => picked.length > 0 && previewTopics({ deleteTopic })}
        submitAction={submit}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  head: { ...column.list, height: 35, paddingHorizontal: 16, gap: 8, flexDirection: 'row', alignItems: 'center' },
  label: { fontSize: 14, color: colors.text },
  all: { marginLeft: 'auto', paddingLeft: 16 },
  item: { paddingTop: 12 },
});
