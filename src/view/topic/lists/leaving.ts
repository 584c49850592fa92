/*
 * Gathers what the question lists share about being left: when unsaved edits are worth a question,
 * and the two ways onward, to the finished paper or to the recorder. Both ways replace the current
 * route, and neither saves, so callers save first.
 */
import { useWorkExportQuestion } from '@/api/works/works';
import { isBlank, type EditedQuestion } from '@/domain/editing/editedQuestion';
import { replaceRoute } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import type { RouteParams } from '@/nav/routeParams';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { confirm } from '@/popup/confirm';
import type { QuestionListState } from './useQuestionList';

/** Whether leaving would lose what the teacher has typed. */
export const hasTyped = ({ isUnsaved, rows }: Pick<QuestionListState, 'isUnsaved' | 'rows'>) =>
  isUnsaved && rows.some(({ question }) => !isBlank(question));

/** `save` answers whether the screen is left after it. */
export const useAskToSave = (isUnsaved: boolean, save: () => Promise<boolean>) =>
  useLeaveGuard(isUnsaved, async () => {
    // Three outcomes: yes leaves if `save` answers true, no leaves at once, and a dialog without
    // an answer stays.
    const toSave = await confirm({ title: '您要保存当前编辑信息吗？' });
    return toSave ? save() : toSave === false;
  });

export const leaveWithPaper = (qbrId: string, qbrName: string | undefined, from: Origin) =>
  useWorkExportQuestion.send(
    { id: qbrId, isQueryEs: 1 },
    {
      from,
      moves: (made) =>
        replaceRoute('CreateSuccess', {
          qbrId,
          qbrName: qbrName ?? '',
          qbrUrl: made?.wordUrl ?? '',
          answerUrl: made?.answerUrl,
        }),
    },
  );

/**
 * `params` is spread last and so wins over the defaults, except for `isQbOrQbr`, which its type
 * leaves out.
 */
export const leaveForRecorder = (
  { topicId, showQbtContent }: EditedQuestion,
  params: Omit<RouteParams['MovieRecord'], 'isQbOrQbr'>,
) =>
  replaceRoute('MovieRecord', {
    topicId,
    showQbtContent,
    isQbOrQbr: 2,
    perfectList: [],
    errorList: [],
    zoomScalePhoneTopic: 25,
    ...params,
  });
