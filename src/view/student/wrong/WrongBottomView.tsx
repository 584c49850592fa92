/*
 * Turns the ticks of the wrong-question book into a preview and a paper. The ticks live in the
 * stu_wrong slice, as ids of wrong questions and as picked similar questions; joined with the
 * listed questions they give the picked topics. These are copied to the preview's slice and, on
 * submit, handed to the paper. A deletion in the preview changes stu_wrong, from which the picks
 * are then worked out again.
 */
import { useEffect, useMemo } from 'react';
import { BasketKind } from '@/domain/papers/basket';
import { basketEntries, pickedQuestions } from '@/domain/papers/wrongPicks';
import type { WrongQuestion } from '@/domain/student/wrongBook';
import type { QuestionBankTopicDomain } from '@/domain/works/question';
import { Toast } from '@/popup/Toast';
import { previewTopics } from '@/service/topics/PreviewTopic';
import { TopicBottomAction } from '@/service/topics/TopicBottomAction';
import { changeTopic } from '@/store/slices/previewTopic';
import { Choice } from '@/store/slices/questionFilter';
import { changeSelectIds, changeSelectMatchData, resetFilterData } from '@/store/slices/stuWrong';
import { dispatch, store, useSelector } from '@/store/store';
import { FootButton } from '@/ui/buttons/FootButton';
import { beginPaper } from '../choosers/beginPaper';

const qbtRedisKeyType = BasketKind.wrong;

/**
 * Called from the preview, so it reads the store at that moment instead of values from a render.
 * An id among the ticked ones is a wrong question; any other topic is taken for a similar one.
 * Both branches dispatch the same actions as a tick in the list.
 */
function deleteTopic(topic: QuestionBankTopicDomain) {
  const { id, topicId, questionBankId = '', masterTopicId = '' } = topic;
  const isWrongOne = store.getState().stu_wrong.selectTopicIds.includes(id);
  if (isWrongOne) dispatch(changeSelectIds({ type: Choice.Topic, selectId: id }));
  else dispatch(changeSelectMatchData({ topicId, questionBankId, masterTopicId, topic }));
}

/** What is picked, and the way to its paper; or the way out of conditions that leave nothing. */
export function WrongBottomView({ listed }: { listed: WrongQuestion[] }) {
  const { gradeId, subjectId, selectTopicIds, selectMatchData, hasMoreFilter } = useSelector((all) => all.stu_wrong);
  // The effect below compares this array by identity. Without the memo each render would make a
  // new one and dispatch it again.
  const picked = useMemo(
    () => pickedQuestions(listed, { selectTopicIds, selectMatchData }),
    [listed, selectTopicIds, selectMatchData],
  );
  useEffect(() => void dispatch(changeTopic(picked)), [picked]);

  function submitTopic() {
    if (picked.length === 0) return Toast.error('请勾选题目');
    const qbtRedisDomains = basketEntries(listed, { selectTopicIds, selectMatchData });
    const topicIds = picked.map(({ topicId }) => topicId);
    beginPaper({ gradeId, subjectId, qbtRedisKeyType, qbtRedisDomains, topicIds });
  }

  // An empty list offers the reset only while further conditions are set; otherwise the usual bar
  // stays, with a count of 0.
  if (hasMoreFilter && listed.length === 0)
    return <FootButton title="重置" onPress={() => dispatch(resetFilterData())} />;
  return (
    <TopicBottomAction
      totalCount={picked.length}
      previewAction={() => picked.length > 0 && previewTopics({ deleteTopic })}
      submitAction={submitTopic}
    />
  );
}
