/*
 * Draws the floating recording buttons and chooses them by the recording status in the store. The
 * presses go to useCommentVideo, or to the marking's recorder for pause and resume, and the status
 * they change brings the next set of buttons. The height at which the user leaves the buttons is
 * stored for the next time.
 */
import { useState } from 'react';
import { StatusBar, useWindowDimensions } from 'react-native';
import { movieButtonMoveKey } from '@/config/storageKeys';
import { isRunning, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { storage } from '@/platform/storage/storage';
import { RecordingControls, type RecordingControl } from '@/service/recording/RecordingControls';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { record_discard, record_pause, record_resume, record_stop } from '@/ui/images/lessons';
import { MoveView } from '@/ui/layout/MoveView';
import { useCommentVideo, type CommentSetting } from './useCommentVideo';

/** Floats over a marking screen: records and plays comment videos. */
export function MovieButton({ left = 10, ...setting }: CommentSetting & { left?: number }) {
  const video = useCommentVideo(setting);
  const { pause, resume } = setting.marking.recorder;
  const status = useSelector(({ media }) => media.status);
  // After a stop the paused controls stay, so that it can be sent again; only the limit ends it without a pause.
  const [wasPaused, setWasPaused] = useState(false);
  // Paused, then finished: `wasPaused` is true and the three controls stay. Running, then finished
  // at the limit: it is false, and the upload button shows.
  const isPaused = status === MediaRecordStatus.Paused || (status === MediaRecordStatus.Finished && wasPaused);
  // Set while rendering, so React draws again at once; the comparison ends the loop, as both are
  // then equal.
  if (isPaused !== wasPaused) setWasPaused(isPaused);

  function controls(): RecordingControl[] {
    // `publish` stops the recorder itself before it sends.
    const stop = { name: '停止', icon: record_stop, onPress: video.publish };
    // Must come before the check for a finished recording, which would otherwise take the paused
    // controls away.
    if (isPaused)
      return [
        { name: '删除', icon: record_discard, onPress: video.discard },
        { name: '继续', icon: record_resume, hasClock: true, onPress: resume },
        stop,
      ];
    if (status === MediaRecordStatus.Finished) return [{ name: '上传视频', onPress: video.publish }];
    if (!isRunning(status))
      return [
        { name: '录制点评', onPress: video.record },
        { name: '播放点评', onPress: video.play, backgroundColor: video.hasVideos ? colors.black : undefined },
      ];
    return canPauseRecording
      ? [{ name: '暂停', icon: record_pause, hasClock: true, onPress: pause }]
      : [{ name: '结束录制', hasClock: true, onPress: video.publish }, stop];
  }

  const { width, height } = useWindowDimensions();
  // Read once, as moves are only written. Without a stored top, a window 400 wide and 800 high
  // starts at 670; one 600 high is squat (600 <= 640) and starts at 410.
  const [storedTop] = useState(() => storage.getNumber(movieButtonMoveKey));
  return (
    <MoveView
      initTop={storedTop ?? height - 130 - (height <= width * 1.6 ? 60 : 0)}
      minTop={StatusBar.currentHeight || 30}
      maxTop={height - (setting.isFromSingle ? 100 : 190)}
      onTopChanged={(top) => storage.set(movieButtonMoveKey, top)}
      style={{ left, right: 'auto' }}
    >
      <RecordingControls controls={controls()} backgroundColor="#38383880" />
    </MoveView>
  );
}
