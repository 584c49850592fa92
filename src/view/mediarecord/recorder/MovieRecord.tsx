/*
 * Puts the recorder screen together from the route's params, the recorder and the status in the
 * store. The status decides where back leads, whether leaving is guarded, and whether the live
 * page or the preview is seen. Page and controls sit in a frame that turns with the store's
 * horizontal flag, while the preview lies outside it. A new recording and a video from the album
 * are published with the same options.
 */
import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { lessonSubject } from '@/domain/lessons/lessonUpload';
import { isUnderWay, lessonLimit, MediaRecordStatus } from '@/domain/lessons/mediaRecord';
import { pickerFor } from '@/domain/lessons/microLesson';
import { goBack, replaceRoute } from '@/nav/navigation';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { useParams } from '@/nav/useParams';
import { useScreenBackKey } from '@/nav/useScreenBackKey';
import { canPauseRecording } from '@/platform/media/mediaRecord';
import { VideoView } from '@/platform/media/VideoView';
import { choosePublish } from '@/service/recording/openers';
import { publishFromAlbum, publishRecording } from '@/service/recording/publishRecording';
import { useRecorder } from '@/service/recording/useRecorder';
import { changeHorizontal } from '@/store/slices/airClassroom';
import { changeRealTimeReceivePenPointData } from '@/store/slices/smartPen';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { Turned } from '@/ui/layout/Turned';
import { Waiting } from '@/ui/lists/Waiting';
import { AnswerPanes } from './AnswerPanes';
import { BottomButton } from './BottomButton';
import { LivePage } from './LivePage';
import { useRecorderHeader } from './useRecorderHeader';

/** What the pen wrote elsewhere must not choose the page here, nor the other way round. */
function startAfresh() {
  dispatch(changeRealTimeReceivePenPointData(undefined));
  dispatch(changeHorizontal(false));
}

/** Plays the recording once its file is complete, and not from under another screen. */
function Preview() {
  // The path may be missing when the preview appears, and the waiting sign fills that gap. Losing
  // focus unmounts the player.
  const path = useSelector(({ media }) => media.pathUrl);
  const isFocused = useIsFocused();
  return (
    <View style={styles.preview}>{path && isFocused ? <VideoView source={path} canPause={false} /> : <Waiting />}</View>
  );
}

/** Records a lesson on a question, or on the pages of a work. */
export default function MovieRecord() {
  const params = useParams('MovieRecord');
  const { name, qbId, isQbOrQbr, periodId, topicId, workItem } = params;
  const recorder = useRecorder({ limit: lessonLimit, verifyConnectSmartPen: true });
  const status = useSelector(({ media }) => media.status);
  const isHorizontal = useSelector(({ air_classroom }) => air_classroom.isHorizontal);
  const { top } = useSafeAreaInsets();
  // A layout effect runs before the first paint, so a turn left over from elsewhere is not seen.
  // Returning the same function makes it the cleanup as well.
  useLayoutEffect(() => {
    startAfresh();
    return startAfresh;
  }, []);

  const publishing = {
    chooseScope: choosePublish,
    picker: pickerFor(workItem),
    ending: '微课视频',
    params: lessonSubject(params),
  };

  // Either param makes leaving lead to the list, which replaces this screen, and not back to the
  // one before.
  const isFromList = !!(params.imageType || params.fromWordMovie);
  const toList = () => replaceRoute('SubjectListV2', { name, isQbOrQbr, qbId, periodId, workItem });
  const isIdle = status === MediaRecordStatus.Idle;
  // Once `giveUp` agrees, a screen that belongs to the list navigates by itself and returns false,
  // so that the leave that was held back does not happen on top of it. Otherwise true lets that
  // leave go on.
  useLeaveGuard(!isIdle, async () => {
    const isOver = await recorder.giveUp();
    if (isOver && isFromList) toList();
    return isOver && !isFromList;
  });
  // Holds only while idle. At other times back is an ordinary `goBack`, which the guard above can
  // hold.
  const returnsToList = isIdle && isFromList;
  useScreenBackKey(() => {
    if (returnsToList) toList();
    return returnsToList;
  });
  useRecorderHeader(status, {
    back: returnsToList ? toList : goBack,
    upload: () => publishFromAlbum(publishing),
  });

  // During the preview the live page is hidden with `display: 'none'` and not unmounted, so its
  // state is kept.
  const isPreview = canPauseRecording && status === MediaRecordStatus.Finished;
  // One element for two places: inside the turned frame while recording, and beside the preview
  // afterwards, because the hidden frame would hide the controls too.
  const controls = (
    <BottomButton recorder={recorder} submit={(path) => publishRecording({ ...publishing, topicId, path })} />
  );
  return (
    <View style={[styles.screen, { paddingTop: isUnderWay(status) ? top : 0 }]}>
      <View style={styles.screen}>
        <Turned isTurned={isHorizontal}>
          {(room) => (
            <View style={[styles.screen, isPreview && styles.covered]}>
              <LivePage room={room} isHorizontal={isHorizontal} />
              {!!(params.qbTypeId || params.showQbtContent) && <AnswerPanes room={room} isHorizontal={isHorizontal} />}
              {!isPreview && controls}
            </View>
          )}
        </Turned>
        {isPreview && <Preview />}
        {isPreview && controls}
      </View>
    </View>
  );
}

/**
 * The 72 below the preview leaves room for the finish button: 16 of margin, 40 of height and 16 of
 * gap.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  covered: { display: 'none' },
  preview: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 72 },
});
