/*
 * Holds a screen in place until the recording status is idle, then lets the caught navigation
 * action go on.
 */
import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { lessonLimit, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { confirm } from '@/popup/confirm';
import { useRecorder } from '@/service/recording/useRecorder';
import { useSelector } from '@/store/store';

/** The screen's recorder. Every way back asks before it ends a recording. */
export function useRecordingGuard() {
  const recorder = useRecorder({ limit: lessonLimit, verifyConnectSmartPen: false });
  const navigation = useNavigation();
  const isIdle = useSelector(({ media }) => media.status === MediaRecordStatus.Idle);
  usePreventRemove(!isIdle, async ({ data: { action } }) => {
    // Other actions, such as a reset, go through without the question and leave the recorder
    // alone.
    const isWayBack = action.type === 'GO_BACK' || action.type === 'POP';
    if (isWayBack && !(await confirm({ title: '确定要结束当前录制吗？' }))) return;
    if (isWayBack) recorder.discard();
    // The caught action was stopped, so it has to be sent again.
    navigation.dispatch(action);
  });
  return recorder;
}
