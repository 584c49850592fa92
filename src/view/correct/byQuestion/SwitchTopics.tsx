/*
 * Lists the questions with those now shown marked as chosen. A press makes that question the only
 * one shown and goes back, while the header's button leads on to choosing several, with the same
 * parameters.
 */
import { goBack, navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useParams } from '@/nav/useParams';
import { useSelector } from '@/store/store';
import { QuestionList } from './QuestionList';
import { showQuestions } from './showQuestions';

/** Chooses the one question to mark. */
export default function SwitchTopics() {
  const params = useParams('SwitchTopics');
  const qbtIds = useSelector(({ correct }) => correct.qbtIds);
  useHeaderButton('多题流水', () => navigate('MultiTopiFlow', params));
  function choose(id: string) {
    showQuestions([id]);
    goBack();
  }
  return <QuestionList data={params.data} chosenIds={qbtIds} onPress={choose} />;
}
