import { useCombinationData } from '@/api/papers/combination';
import { MakeType } from '@/domain/papers/paperOptions';
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { AppType } from '@/platform/appType';
import { openPaperPublishSetting } from '@/service/publishing/openPaperPublishSetting';
import { usePickingBasket } from '@/service/topics/usePickingBasket';
import { colors } from '@/ui/colors';
import { openWrongInputName } from '@/view/student/choosers/openers';
import { QuestionPages } from './QuestionPages';
import { usePageTurning } from './usePageTurning';

/** A teacher picks questions of a work for a new paper; a child ticks those that it got wrong. */
export default function Combination() {
  const { title, subjectId, qbtRedisKeyType, questionBankType, questionBankId, periodId } = useParams('Combination');
  const pages = usePageTurning(useCombinationData, { questionBankType, questionBankId, periodId, qbtRedisKeyType });
  const basket = usePickingBasket({ qbtRedisKeyType, subjectId });
  useNavHeader(title || AppType({ xq: '勾选错题', xqteacher: '选题重组' }), colors.white);
  const setUpPaper = AppType({
    xqteacher: () => openPaperPublishSetting({ makeType: MakeType.basket, qbtRedisKeyType, useSubjectId: subjectId }),
    xq: () => {
      const qbtRedisDomains = basket.entries();
      openWrongInputName({
        title: '设置',
        placeholder: '请输入试卷名称',
        params: { qbtRedisKeyType },
        fixedSubjectId: subjectId,
        submit: (customName, gradeId, subjectId) =>
          navigate('PaperPageLayout', {
            customName,
            gradeId,
            subjectId,
            outFuseSet: '111',
            qbtRedisKeyType,
            qbtRedisDomains,
          }),
      });
    },
  });
  return <QuestionPages hasSimilar isGrouped={!!periodId} pages={pages} basket={basket} setUpPaper={setUpPaper} />;
}
