/*
 * Shows the progress of the task named in the route and, when it ends, hands the result to
 * settleTask. A laying that succeeds with class copies wanted but no class named then opens the
 * class chooser, whose answer is put among the pending copies. Nothing is ordered here; the button
 * leads on to the PDF or to the zip package.
 */
import { useEffect, useEffectEvent } from 'react';
import { pendingCopies } from '@/api/laying/pendingCopies';
import { useTotalMaskProgress } from '@/api/laying/tasks';
import { StepType } from '@/domain/laying/tasks';
import { replaceRoute } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { Button } from '@/ui/buttons/Button';
import { chooseClass } from './ChooseClass';
import { settleTask } from './settleTask';
import { TaskPage } from './TaskPage';

/** Follows one task to its end, and leads to what it has made. */
export default function MaskTask() {
  const { maskProgressKey, maskProgressStepType, autoGenerateClass, classId, extendCopies } = useParams('MaskTask');
  const stepType = maskProgressStepType ?? StepType.laying;
  const isLaying = stepType === StepType.laying;
  const progress = useTotalMaskProgress({ maskProgressKey, maskProgressStepType: stepType });
  const { isDone, mask, zipUrl } = progress;
  const hasEnded = isDone || progress.isFailed;

  // An effect event sees the latest progress without making the effect below run again at each
  // step.
  const end = useEffectEvent((key: string) => {
    settleTask(key, progress);
    if (!isDone || !autoGenerateClass || classId || !mask) return;
    // settleTask has already run for this key, so the record brings its mask along. The school is
    // read now, before the user takes time to choose.
    const laid = { workId: mask.qbId, organId: getLoginStatus().orgin?.organId, laying: key, mask };
    chooseClass({
      submit: (chosen) => pendingCopies.add({ ...laid, classId: chosen, extendCopies }),
    });
  });
  useEffect(() => {
    if (maskProgressKey && hasEnded) end(maskProgressKey);
  }, [maskProgressKey, hasEnded]);

  function showPdf() {
    // A failed laying enables the button too, and so can arrive here without a PDF.
    if (!mask?.destPdf) return Toast.error('获取铺码文件失败，请重试');
    replaceRoute('PreviewPdf', { qbrName: mask.destPdfFileName ?? '', qbrUrl: mask.destPdf, share: true });
  }

  return (
    <TaskPage lines={[progress.message, ...(progress.stepMsg ? [progress.stepMsg] : [])]} percent={progress.percent}>
      {isLaying ? (
        <Button title="查看" enabled={hasEnded} onPress={showPdf} />
      ) : (
        <Button
          title="下载压缩包"
          enabled={isDone && !!zipUrl}
          onPress={() => replaceRoute('DownloadZip', { zipUrl: zipUrl! })}
        />
      )}
    </TaskPage>
  );
}
