import { useSteps } from '@/nav/useSteps';
import { leaveWithPaper, useAskToSave } from './leaving';
import { QuestionList } from './QuestionList';
import { useImportedList } from './useImportedList';

/** The questions of a document, to be corrected before they become a paper. */
export default function WordList() {
  const { title, qbId, list, save } = useImportedList('WordList');
  const { isBusy, run } = useSteps();
  // She stays after saving: the paper is only made by "提交".
  useAskToSave(list.isUnsaved, () => run(save).then(() => false));

  const onPress = () => void run((from) => save().then(() => leaveWithPaper(qbId, title, from)));
  return <QuestionList list={list} showAdd buttons={[{ title: '提交', enabled: !isBusy, onPress }]} />;
}
