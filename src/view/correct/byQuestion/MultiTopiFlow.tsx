/*
 * Lets the teacher pick questions, adding up to five, and then opens them for marking. The choice
 * stays in local state until it is confirmed; then the ids go to the store, and the route's
 * parameters without `data` go on to the marking screen.
 */
import { useState } from 'react';
import { toggled } from '@/domain/toggled';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { FootButton } from '@/ui/buttons/FootButton';
import { marking } from '@/view/correct/session/drawnMarks';
import { QuestionList } from './QuestionList';
import { showQuestions } from './showQuestions';

const most = 5;

/** Chooses several questions to mark together. */
export default function MultiTopiFlow() {
  const { data, ...work } = useParams('MultiTopiFlow');
  // Read once, at mount, from the questions shown at that time.
  const [chosenIds, setChosenIds] = useState(() => marking().qbtIds);
  function toggle(id: string) {
    // With five chosen, a sixth is refused with the toast, but a chosen one can still be pressed
    // to take it out.
    if (chosenIds.length < most || chosenIds.includes(id)) setChosenIds(toggled(chosenIds, id));
    else Toast.error('为了更好的展示批改效果，当前只支持同时选择5题哦！');
  }
  function submit() {
    showQuestions(chosenIds);
    navigate('CorrectBySingle', work);
  }
  return (
    <>
      <QuestionList data={data} chosenIds={chosenIds} onPress={toggle} />
      <FootButton title="确定" onPress={submit} />
    </>
  );
}
