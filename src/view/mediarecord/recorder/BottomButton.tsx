/*
 * Offers the controls that fit the recording status in the store and ties them to the recorder. An
 * idle recorder gets a wide start button, one under way gets the row from `underWay`, and a
 * finished one gets a wide button that publishes. Where the platform cannot pause, stopping and
 * publishing are one step.
 */
import { StyleSheet, View } from 'react-native';
import { isUnderWay, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { RecordingControls, type RecordingControl } from '@/service/recording/RecordingControls';
import type { Recorder } from '@/service/recording/useRecorder';
import { changeHorizontal } from '@/store/slices/airClassroom';
import { dispatch, useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { record_discard, record_pause, record_resume, record_stop } from '@/ui/images/lessons';
import { column } from '@/ui/layout/column';

interface BottomButtonProps {
  recorder: Recorder;
  /** Publishes the complete file. */
  submit: (path: string) => void;
}

/** The controls that the recording has in its present state. */
export function BottomButton({ recorder, submit }: BottomButtonProps) {
  const status = useSelector(({ media }) => media.status);

  async function publish() {
    // In the finished state this asks the stopped recorder for its file once more. Without a path
    // nothing is submitted.
    const path = await recorder.stop();
    if (path) submit(path);
  }
  /** Who could pause gets a look at the video before it is published. */
  async function stop() {
    // The screen turns upright only after the file has been dealt with; `publish` alone does not
    // turn it.
    await (canPauseRecording ? recorder.stop() : publish());
    dispatch(changeHorizontal(false));
  }
  const wide = (title: string, run: () => Promise<unknown>) => (
    <View style={styles.wide}>
      <Button title={title} enabled onPress={() => void run()} containStyle={[column.form, styles.button]} />
    </View>
  );

  // Where pausing is possible, a running recording offers just the pause button, so stopping or
  // discarding takes a pause first.
  function underWay(): RecordingControl[] {
    const stopButton = { name: '停止录制', icon: record_stop, onPress: stop };
    if (!canPauseRecording) return [stopButton, { name: '结束录制', hasClock: true, onPress: publish }];
    if (status !== MediaRecordStatus.Paused)
      return [{ name: '暂停录制', icon: record_pause, hasClock: true, onPress: recorder.pause }];
    return [
      stopButton,
      { name: '继续录制', icon: record_resume, hasClock: true, onPress: recorder.resume },
      { name: '删除录制', icon: record_discard, onPress: recorder.discard },
    ];
  }
  // The row spans the page, and `box-none` lets touches beside the buttons reach what lies below.
  return (
    <View style={styles.row} pointerEvents="box-none">
      {status === MediaRecordStatus.Idle && wide('开始录制', recorder.start)}
      {isUnderWay(status) && <RecordingControls controls={underWay()} backgroundColor="#3A444B" />}
      {status === MediaRecordStatus.Finished && wide('完成录制', publish)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 16, right: 16, bottom: 16, flexDirection: 'row', justifyContent: 'flex-end' },
  wide: { flex: 1 },
  button: { height: 40 },
});
