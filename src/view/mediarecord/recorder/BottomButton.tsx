import { Image, StyleSheet, View } from 'react-native';
import { MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { TimeProgress } from '@/service/recording/TimeProgress';
import type { Recorder } from '@/service/recording/useRecorder';
import { changeHorizontal } from '@/store/slices/airClassroom';
import { dispatch, useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import type { Picture } from '@/ui/images';
import { record_discard, record_pause, record_resume, record_stop } from '@/ui/images/lessons';
import { column } from '@/ui/layout/column';

interface BottomButtonProps {
  recorder: Recorder;
  /** Publishes the complete file. */
  submit: (path: string) => void;
}

const Round = (props: { source: Picture; accessibilityLabel: string; onPress: () => void }) => (
  <ButtonImage {...props} style={styles.round} />
);

const Pill = ({ label, icon, onPress }: { label: string; icon?: Picture; onPress: () => void }) => (
  <TouchableWithoutFeedback accessibilityLabel={label} onPress={onPress}>
    <View style={styles.pill}>
      <TimeProgress />
      {icon && <Image source={icon} style={styles.icon} />}
    </View>
  </TouchableWithoutFeedback>
);

/** The controls that the recording has in its present state. */
export function BottomButton({ recorder, submit }: BottomButtonProps) {
  const status = useSelector(({ media }) => media.status);

  async function publish() {
    const path = await recorder.stop();
    if (path) submit(path);
  }
  /** Who could pause gets a look at the video before it is published. */
  async function stop() {
    await (canPauseRecording ? recorder.stop() : publish());
    dispatch(changeHorizontal(false));
  }
  const stopButton = <Round source={record_stop} accessibilityLabel="停止录制" onPress={() => void stop()} />;
  const wide = (title: string, run: () => Promise<unknown>) => (
    <View key={title} style={styles.wide}>
      <Button title={title} enabled onPress={() => void run()} containStyle={[column.form, styles.button]} />
    </View>
  );

  function controls() {
    if (status === MediaRecordStatus.Idle) return wide('开始录制', recorder.start);
    if (status === MediaRecordStatus.Finished) return wide('完成录制', publish);
    if (!canPauseRecording)
      return (
        <>
          {stopButton}
          <Pill label="结束录制" onPress={() => void publish()} />
        </>
      );
    if (status !== MediaRecordStatus.Paused)
      return <Pill key="running" label="暂停录制" icon={record_pause} onPress={recorder.pause} />;
    return (
      <>
        {stopButton}
        <Pill label="继续录制" icon={record_resume} onPress={recorder.resume} />
        <Round source={record_discard} accessibilityLabel="删除录制" onPress={recorder.discard} />
      </>
    );
  }
  return (
    <View style={styles.row} pointerEvents="box-none">
      {controls()}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 16,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: 11,
  },
  wide: { flex: 1 },
  button: { height: 40 },
  round: { width: 33, height: 33 },
  pill: {
    width: 74,
    height: 33,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 17,
    backgroundColor: '#3A444B',
  },
  icon: { width: 14, height: 14 },
});
