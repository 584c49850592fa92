/*
 * Reads an exam paper page by page and connects it with a basket and the step that makes a paper
 * of it. The list and its controls are left to `QuestionPages`.
 */
import { useQueryEpQuestionBankToCheck } from '@/api/papers/questionBanks';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { usePickingBasket } from '@/service/topics/usePickingBasket';
import { colors } from '@/ui/colors';
import { QuestionPages } from './QuestionPages';
import { setUpPickedPaper } from './setUpPickedPaper';
import { usePageTurning } from './usePageTurning';

/** The questions of an exam paper, to pick from. */
export default function PaperTopic() {
  const { title, questionBankId, qbtRedisKeyType, subjectId } = useParams('PaperTopic');
  // Used for the basket and for the paper setup alike; different scopes would make a paper from
  // questions other than those ticked.
  const scope = { qbtRedisKeyType, subjectId };
  const pages = usePageTurning(useQueryEpQuestionBankToCheck, { questionBankId });
  useNavHeader(title || '试卷选题', colors.white);
  return <QuestionPages pages={pages} basket={usePickingBasket(scope)} setUpPaper={() => setUpPickedPaper(scope)} />;
}
