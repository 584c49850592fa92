import { useState, type ReactNode } from 'react';
import { StatusBar, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { movieButtonMoveKey } from '@/config/storageKeys';
import { isRunning, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { storage } from '@/platform/storage/storage';
import { TimeProgress } from '@/service/recording/TimeProgress';
import { useSelector } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { MoveView } from '@/ui/layout/MoveView';
import { useCommentVideo, type CommentSetting } from './useCommentVideo';

const signs = {
  暂停: 'M3 2h4v12H3zM9 2h4v12H9z',
  继续: 'M4 2l10 6-10 6z',
  停止: 'M3 3h10v10H3z',
  删除: 'M6 1h4v1h4v2H2V2h4zM3 5h10l-1 10H4z',
};

interface ControlProps {
  title: string;
  onPress?: () => void;
  isBlack?: boolean;
  /** Shown in place of the title. */
  children?: ReactNode;
}

const Control = ({ title, onPress, isBlack, children }: ControlProps) => (
  <TouchableWithoutFeedback accessibilityLabel={title} onPress={onPress}>
    <View style={[styles.control, !children && styles.wide, isBlack && styles.black]}>
      {children ?? <Text style={styles.title}>{title}</Text>}
    </View>
  </TouchableWithoutFeedback>
);

const signed = (title: keyof typeof signs, onPress: () => void, hasClock = false) => (
  <Control key={title} title={title} onPress={onPress}>
    {hasClock && <TimeProgress />}
    <Svg width={14} height={14} viewBox="0 0 16 16">
      <Path d={signs[title]} fill={title === '停止' ? '#FF4D4F' : colors.white} />
    </Svg>
  </Control>
);

/** Floats over a marking screen: records and plays comment videos. */
export function MovieButton({ left = 10, ...setting }: CommentSetting & { left?: number }) {
  const video = useCommentVideo(setting);
  const { pause, resume } = setting.marking.recorder;
  const status = useSelector(({ media }) => media.status);
  // After a stop the paused controls stay, so that it can be sent again; only the limit ends it without a pause.
  const [wasPaused, setWasPaused] = useState(false);
  const isPaused = status === MediaRecordStatus.Paused || (status === MediaRecordStatus.Finished && wasPaused);
  if (isPaused !== wasPaused) setWasPaused(isPaused);

  function controls() {
    const stop = signed('停止', video.publish);
    if (isPaused) return [signed('删除', video.discard), signed('继续', resume, true), stop];
    if (status === MediaRecordStatus.Finished) return <Control title="上传视频" onPress={video.publish} />;
    if (isRunning(status)) return canPauseRecording ? signed('暂停', pause, true) : signed('停止', video.publish, true);
    return (
      <>
        <Control title="录制点评" onPress={video.record} />
        <Control title="播放点评" onPress={video.play} isBlack={video.hasVideos} />
      </>
    );
  }

  const { width, height } = useWindowDimensions();
  const [storedTop] = useState(() => storage.getNumber(movieButtonMoveKey));
  return (
    <MoveView
      initTop={storedTop ?? height - 130 - (height <= width * 1.6 ? 60 : 0)}
      minTop={StatusBar.currentHeight || 30}
      maxTop={height - (setting.isFromSingle ? 100 : 190)}
      onTopChanged={(top) => storage.set(movieButtonMoveKey, top)}
      style={{ left, right: 'auto' }}
    >
      <View style={styles.row}>{controls()}</View>
    </MoveView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  control: {
    ...{ height: 33, paddingHorizontal: 10, borderRadius: 17, backgroundColor: '#38383880' },
    ...{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  },
  wide: { width: 74, paddingHorizontal: 0 },
  black: { backgroundColor: '#000000' },
  title: { fontSize: 13, color: colors.white },
});
