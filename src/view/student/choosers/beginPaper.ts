import type { BasketScope, ChildsPicks } from '@/domain/papers/basket';
import { navigate } from '@/nav/navigation';
import { openWrongInputName } from './openers';

interface Picked extends BasketScope, ChildsPicks {
  /** The subject, where all that was picked is of one. */
  fixedSubjectId?: string;
}

/** Asks for the name of a child's new paper, and goes on to its layout. */
export const beginPaper = ({ qbtRedisKeyType, qbtRedisDomains, topicIds, fixedSubjectId, ...chosen }: Picked) =>
  openWrongInputName({
    title: '设置',
    placeholder: '请输入试卷名称',
    params: { ...chosen, qbtRedisKeyType },
    fixedSubjectId,
    submit: (customName, gradeId, subjectId) =>
      navigate('PaperPageLayout', {
        customName,
        gradeId,
        subjectId,
        outFuseSet: '111',
        qbtRedisKeyType,
        qbtRedisDomains,
        topicIds,
      }),
  });
