/*
 * Shows the size of the basket and leads on to its preview or to the making of a paper. Both the
 * bar and the preview submit through the same function, which checks the basket before it calls
 * `setUpPaper`.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { entryOf } from '@/domain/papers/picking';
import { currentOrigin } from '@/nav/origin';
import { Toast } from '@/popup/Toast';
import { previewTopics } from '@/service/topics/PreviewTopic';
import { TopicBottomAction } from '@/service/topics/TopicBottomAction';
import type { usePickingBasket } from '@/service/topics/usePickingBasket';
import { ListStateLine } from '@/ui/lists/ListStateLine';

export type PickingBasket = ReturnType<typeof usePickingBasket>;

/** The end of a picking screen: what is in the basket, and the step that makes a paper of it. */
export function PickingBar({ basket, setUpPaper }: { basket: PickingBasket; setUpPaper: () => void }) {
  const { size } = basket.ids;
  async function submit() {
    // Claimed before the wait, so that a user who has left the screen during the check isn't
    // pulled into the paper setup.
    const from = currentOrigin().claim();
    if (!(await basket.isAsShown()) || !from.isAwaited()) return;
    if (size > 0) setUpPaper();
    else Toast.error('至少需要选中一道题目');
  }
  // The preview keeps what it was opened with.
  const latest = useRef(submit);
  // Without a dependency list this runs after every render. A preview opened with three questions
  // and then emptied thus calls the newest `submit`, which sees a size of 0 and shows the toast.
  useEffect(() => {
    latest.current = submit;
  });
  const preview = () =>
    size > 0 &&
    previewTopics({
      title: '已勾题目',
      deleteTopic: (topic) => basket.remove([entryOf(topic)]),
      clearTopics: basket.clear,
      submitAction: () => void latest.current(),
    });
  return (
    <>
      {basket.query.isError && <ListStateLine query={basket.query} style={styles.failure} />}
      <TopicBottomAction totalCount={size} previewAction={preview} submitAction={() => void submit()} />
    </>
  );
}

const styles = StyleSheet.create({ failure: { paddingTop: 10, textAlign: 'center' } });
