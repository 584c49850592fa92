import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { isRunning, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { TimeProgress } from '@/service/recording/TimeProgress';
import type { Recorder } from '@/service/recording/useRecorder';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { record_discard, record_pause, record_resume, record_stop } from '@/ui/images/lessons';

interface LessonRecordButtonProps {
  recorder: Recorder;
  /** Stops the recording, if it still runs, and leads to its upload. */
  submit: () => unknown;
  backgroundColor?: string;
}

interface Control {
  name: string;
  onPress: () => unknown;
  icon?: ImageSourcePropType;
  hasClock?: boolean;
}

function controlsOf(status: MediaRecordStatus, { recorder, submit }: LessonRecordButtonProps): Control[] {
  const stop = { name: '停止', icon: record_stop, onPress: submit };
  const pill = (name: string, icon: ImageSourcePropType, onPress: () => unknown) => ({
    name,
    icon,
    onPress,
    hasClock: true,
  });
  if (status === MediaRecordStatus.Finished) return [{ name: '完成录制', onPress: submit }];
  if (status === MediaRecordStatus.Paused)
    return [
      { name: '删除', icon: record_discard, onPress: recorder.discard },
      pill('继续', record_resume, recorder.resume),
      stop,
    ];
  if (!isRunning(status)) return [pill('录制微课', record_resume, recorder.start)];
  return canPauseRecording
    ? [pill('暂停', record_pause, recorder.pause)]
    : [pill('结束录制', record_pause, submit), stop];
}

/** The controls of a lesson that is recorded over a live page. */
export function LessonRecordButton(props: LessonRecordButtonProps) {
  const { backgroundColor = '#737373' } = props;
  const status = useSelector(({ media }) => media.status);
  return (
    <View style={styles.row}>
      {controlsOf(status, props).map(({ name, icon, hasClock, onPress }) => (
        <TouchableWithoutFeedback key={name} accessibilityLabel={name} onPress={() => void onPress()}>
          <View style={(hasClock || !icon) && [styles.control, { backgroundColor }]}>
            {hasClock && <TimeProgress />}
            {icon ? (
              <Image source={icon} style={hasClock ? styles.icon : styles.disc} />
            ) : (
              <Text style={styles.title}>{name}</Text>
            )}
          </View>
        </TouchableWithoutFeedback>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  control: { height: 29, paddingHorizontal: 7, borderRadius: 15, flexDirection: 'row', alignItems: 'center', gap: 4 },
  icon: { width: 14, height: 14 },
  disc: { width: 29, height: 29 },
  title: { paddingHorizontal: 6, fontSize: 13, color: colors.white },
});
