import type { BasketScope } from '@/domain/papers/basket';
import { MakeType } from '@/domain/papers/paperOptions';
import { navigate } from '@/nav/navigation';
import { openInputSetting } from '@/view/work/newWork/openers';
import { makePickedPaper } from '../teachersPaper';

/** Asks for the settings and the layout of a paper from a teaching aid or an exam paper, and makes it. */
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
