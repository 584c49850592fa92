/*
 * Pages through the questions of one work and collects the chosen ones in a basket, for both apps.
 * The app type decides the header's fallback title and what the end step does, while reading,
 * turning and picking are shared and handed to `QuestionPages`.
 */
import { useCombinationData } from '@/api/papers/combination';
import { MakeType } from '@/domain/papers/paperOptions';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { AppType } from '@/platform/appType';
import { openPaperPublishSetting } from '@/service/publishing/openPaperPublishSetting';
import { usePickingBasket } from '@/service/topics/usePickingBasket';
import { colors } from '@/ui/colors';
import { beginPaper } from '@/view/student/choosers/beginPaper';
import { QuestionPages } from './QuestionPages';
import { usePageTurning } from './usePageTurning';

/** A teacher picks questions of a work for a new paper; a child ticks those that it got wrong. */
export default function Combination() {
  const { title, subjectId, qbtRedisKeyType, questionBankType, questionBankId, periodId } = useParams('Combination');
  const pages = usePageTurning(useCombinationData, { questionBankType, questionBankId, periodId, qbtRedisKeyType });
  const basket = usePickingBasket({ qbtRedisKeyType, subjectId });
  useNavHeader(title || AppType({ xq: '勾选错题', xqteacher: '选题重组' }), colors.white);
  // The teacher's branch passes just the basket's key and subject on, whereas the student's branch
  // reads the topic ids out of the basket at the moment of the press.
  const setUpPaper = AppType({
    xqteacher: () => openPaperPublishSetting({ makeType: MakeType.basket, qbtRedisKeyType, useSubjectId: subjectId }),
    xq: () => beginPaper({ qbtRedisKeyType, topicIds: basket.topicIds(), fixedSubjectId: subjectId }),
  });
  // Grouping depends on a period id being given; without one the flag is false.
  return <QuestionPages hasSimilar isGrouped={!!periodId} pages={pages} basket={basket} setUpPaper={setUpPaper} />;
}
