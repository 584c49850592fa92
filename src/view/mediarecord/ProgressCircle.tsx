/*
 * Uploads a recorded video when the screen mounts and shows how far it has come. The bytes sent
 * are reported through the media progress in the store; once the upload has given an id, the
 * server's own reading progress is queried with it. When that is complete, or the id is '', the
 * recording is discarded and the success page takes the place of the ring.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { uploadService } from '@/api/core/uploadService';
import { useQueryUploadProgressById } from '@/api/lessons/microLessons';
import { uploadProgress } from '@/domain/lessons/lessonUpload';
import { goBack } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import { useParams } from '@/nav/useParams';
import { Toast } from '@/popup/Toast';
import { recording } from '@/service/recording/recording';
import { changeTopicId } from '@/store/slices/correct';
import { changeProgress } from '@/store/slices/media';
import { dispatch, useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { SuccessPage } from '@/ui/layout/SuccessPage';
import { ProgressRing } from '@/ui/progress/ProgressRing';

const showProgress = (sent: number, total: number) => void dispatch(changeProgress([sent, total]));

/** Sends the video once, and gives the id of the upload when the server has accepted it; '' when it has it already. */
function useUpload() {
  const { vidioInfo, params, isFromSingle, noClear, needQueryMic } = useParams('ProgressCircle');
  const [id, setId] = useState<string>();
  const [hasFailed, setFailed] = useState(false);
  // As an effect event it reads the current parameters without being a dependency, so the effect
  // below can keep its empty list and does not send again on a later render.
  const send = useEffectEvent(() =>
    uploadService.uploadVideos(vidioInfo, params, showProgress, isFromSingle, needQueryMic),
  );
  useEffect(() => {
    showProgress(0, 0);
    // Taken before sending, so that `accepted` can tell later whether the user has left in the
    // meantime.
    const from = currentOrigin();
    function accepted(uploadId: string) {
      setId(uploadId);
      // Whoever went back still has the recording, and would send it again.
      if (!from.isOnTop()) Toast.success('上传成功');
    }
    send().then(accepted, () => setFailed(true));
    return () => showProgress(0, 0);
  }, []);
  useEffect(() => {
    // '' is an answer too, so the id is compared with undefined instead of being tested for truth.
    if (id !== undefined && !noClear) dispatch(changeTopicId(''));
  }, [id, noClear]);
  return { id, hasFailed };
}

/** The one way on which a video reaches the server. */
export default function ProgressCircle() {
  const { id, hasFailed } = useUpload();
  const [isDone, setDone] = useState(false);
  const taken = useQueryUploadProgressById({ id, enabled: !isDone });
  // Set while rendering, which makes React render again at once; the `!isDone` guard keeps that
  // from looping. With 0 of 0 bytes the quotient is NaN, not 1, and the ring stays.
  if (!isDone && (id === '' || (taken && taken.readBytes / taken.size === 1))) setDone(true);
  useEffect(() => {
    // Discarding waits for `isDone`, not for the id: while the server is still reading, the
    // recording is kept.
    if (!isDone) return;
    recording.discard();
    showProgress(0, 0);
  }, [isDone]);

  const { fraction, text } = uploadProgress(
    useSelector(({ media }) => media.progress),
    taken,
  );
  if (isDone) return <SuccessPage title="上传成功" ways={[{ title: '返回', onPress: goBack }]} />;
  return (
    <View style={styles.screen}>
      <ProgressRing fraction={fraction} title={hasFailed ? '上传失败' : '上传中...'} figure={text} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingTop: 120, backgroundColor: colors.white },
});
