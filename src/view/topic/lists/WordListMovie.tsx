/*
 * Lists the questions of a document so that lessons can be recorded on them. `useImportedList`
 * owns the rows and sends them whole, and both recording and submitting wait for its save before
 * they go on. Recording then leaves with one question, while submitting offers to lay code on the
 * work.
 */
import { delay } from '@/domain/time/time';
import type { Origin } from '@/nav/origin';
import { useSteps } from '@/nav/useSteps';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { useWorkItemInfoMutation } from '@/view/laying_code/layWork';
import { leaveForRecorder, useAskToSave } from './leaving';
import { QuestionList } from './QuestionList';
import { useImportedList } from './useImportedList';

/** The server needs this long before code can be laid on what it has just stored. */
const storingTime = 3000;

/** The questions of a document, to record lessons on. */
export default function WordListMovie() {
  const { title: name, qbId, list, save } = useImportedList('WordListMovie');
  const { firstSubject, firstGrade, firstEdition } = useLoginUserGradeEditionSubject();
  const { isBusy, run } = useSteps();
  useAskToSave(list.isUnsaved, () => run(save));

  async function record(key: number, from: Origin) {
    const index = list.now().rows.findIndex((row) => row.key === key);
    // Taken before the save, whose answer has the same order, so one index finds both copies. A
    // question without a `topicId` is replaced by its stored copy. For a row that is gone the
    // index is -1, both are undefined and nothing opens.
    const own = list.questions()[index];
    const stored = (await save())[index];
    const question = own?.topicId ? own : stored;
    if (!question || !from.isOnTop()) return;
    leaveForRecorder(question, {
      qbId,
      name,
      ...(question === own ? { fromWordMovie: true } : { imageType: 'base64' }),
      workItem: { subjectId: firstSubject?.id, gradeId: firstGrade?.id, editionId: firstEdition?.id },
    });
  }

  async function submit(from: Origin) {
    await save();
    const endLoading = Toast.loading('正在处理');
    await delay(storingTime);
    endLoading();
    // The screen may have been left during the wait, and the dialog would then appear over another
    // one.
    if (!from.isOnTop()) return;
    // Only a clear no closes the screen; a dialog that ends without an answer leaves it open.
    const toLay = await confirm({ title: '是否自动铺码?', cancelTitle: '否', submitTitle: '是' });
    if (toLay) useWorkItemInfoMutation.start({ id: qbId });
    else if (toLay === false) from.close();
  }

  return (
    <QuestionList
      list={list}
      showAdd
      record={(key) => void run((from) => record(key, from))}
      buttons={[{ title: '提交', enabled: list.isUnsaved && !isBusy, onPress: () => void run(submit) }]}
    />
  );
}
