import { workKeys, workName } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import type { CardWork } from './cardWork';

/** Opens a work's questions to pick some for the basket. */
export const pickQuestions = ({ item, type }: CardWork) =>
  navigate('Combination', {
    questionBankId: item.questionBankId || item.id,
    periodId: item.periodId,
    questionBankType: workKeys(item, type).isQbOrQbr,
    subjectId: item.subjectId || item.questionBankDomain?.subjectId,
    qbtRedisKeyType: 1,
    title: workName(item),
  });
