/*
 * Turns the recording status held in the store into the controls for a lesson. The status picks
 * the case, the recorder supplies start, pause, resume and discard, and the caller's `submit`
 * stands behind each control that ends the recording. Nothing is kept here, so the controls change
 * when the status does.
 */
import { isRunning, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { RecordingControls, type RecordingControl } from '@/service/recording/RecordingControls';
import type { Recorder } from '@/service/recording/useRecorder';
import { useSelector } from '@/store/store';
import type { Picture } from '@/ui/images';
import { record_discard, record_pause, record_resume, record_stop } from '@/ui/images/lessons';

interface LessonRecordButtonProps {
  recorder: Recorder;
  /** Stops the recording, if it still runs, and leads to its upload. */
  submit: () => unknown;
  backgroundColor?: string;
}

function controlsOf(status: MediaRecordStatus, { recorder, submit }: LessonRecordButtonProps): RecordingControl[] {
  const stop = { name: '停止', icon: record_stop, onPress: submit };
  const pill = (name: string, icon: Picture, onPress: () => unknown) => ({
    name,
    icon,
    onPress,
    hasClock: true,
  });
  if (status === MediaRecordStatus.Finished) return [{ name: '完成录制', onPress: submit }];
  // Paused is tested before `isRunning`, so a paused recording gets its three controls whatever
  // `isRunning` says of that status.
  if (status === MediaRecordStatus.Paused)
    return [
      { name: '删除', icon: record_discard, onPress: recorder.discard },
      pill('继续', record_resume, recorder.resume),
      stop,
    ];
  if (!isRunning(status)) return [pill('录制微课', record_resume, recorder.start)];
  // Where pausing is not possible, the pill with the clock ends the recording, so both controls
  // call `submit`.
  return canPauseRecording
    ? [pill('暂停', record_pause, recorder.pause)]
    : [pill('结束录制', record_pause, submit), stop];
}

/** The controls of a lesson that is recorded over a live page. */
export function LessonRecordButton(props: LessonRecordButtonProps) {
  const { backgroundColor = '#737373' } = props;
  const status = useSelector(({ media }) => media.status);
  return <RecordingControls controls={controlsOf(status, props)} height={29} backgroundColor={backgroundColor} />;
}
