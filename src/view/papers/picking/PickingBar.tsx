import type { BasketScope } from '@/domain/papers/basket';
import { MakeType } from '@/domain/papers/paperOptions';
import { entryOf } from '@/domain/papers/picking';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { previewTopics } from '@/service/topics/PreviewTopic';
import { TopicBottomAction } from '@/service/topics/TopicBottomAction';
import type { usePickingBasket } from '@/service/topics/usePickingBasket';
import { openInputSetting } from '@/view/work/newWork/openers';
import { makePickedPaper } from '../teachersPaper';

export type PickingBasket = ReturnType<typeof usePickingBasket>;

/** The end of a picking screen: what is in the basket, and the step that makes a paper of it. */
export function PickingBar({ basket, setUpPaper }: { basket: PickingBasket; setUpPaper: () => void }) {
  const { size } = basket.ids;
  const submit = () => (size > 0 ? setUpPaper() : Toast.error('至少需要选中一道题目'));
  const preview = () =>
    size > 0 &&
    previewTopics({
      title: '已勾题目',
      deleteTopic: (topic) => basket.remove([entryOf(topic)]),
      clearTopics: basket.clear,
      submitAction: submit,
    });
  return <TopicBottomAction totalCount={size} previewAction={preview} submitAction={submit} />;
}

/** That step for questions of a teaching aid or an exam paper. */
export const setUpPickedPaper = (scope: BasketScope) =>
  openInputSetting({
    subjectId: scope.subjectId,
    makeType: MakeType.basket,
    onPress: (settings) =>
      navigate('PaperPageLayout', {
        outFuseSet: '111',
        callback: (outFuseSet, isPreview) => makePickedPaper({ ...scope, ...settings, outFuseSet }, isPreview),
      }),
  });
