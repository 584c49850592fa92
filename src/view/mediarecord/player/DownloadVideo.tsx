/*
 * Shows the progress of a video download in a popup and puts the finished file into the album. The
 * download starts when the popup mounts; its progress callback feeds the ring, and its completion
 * callback saves the file, closes the popup and tells how the saving went.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MicroLesson } from '@/domain/lessons/microLesson';
import { saveToAlbum } from '@/platform/media/album';
import { AlertFrame } from '@/popup/alerts/AlertFrame';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { close } from '@/ui/images';
import { ProgressRing } from '@/ui/progress/ProgressRing';

export const DownloadVideoComponentName = 'DownloadVideo';

/** Fetches a lesson into the album; that goes on when the popup is closed. */
function DownloadVideo({ item, hide, hideThen }: PopupProps & { item: MicroLesson }) {
  // Counts in hundredths: at 45 the ring gets 0.45 and the figure reads 45%.
  const [percent, setPercent] = useState(0);
  const completed = (path: string) =>
    void saveToAlbum(path).then(
      () => hideThen(() => Toast.success('已经保存到相册')),
      () => hideThen(() => Toast.error('下载出现错误')),
    );
  // An effect event reads the current props without being a dependency. The effect below can
  // therefore keep its empty list, and the rerender after a progress step does not start the
  // download again.
  const start = useEffectEvent(() =>
    DownloadHelper.downloadVideo({
      uri: item.url,
      fileName: `${item.id ?? ''}.mp4`,
      downloadProgress: setPercent,
      completed,
    }),
  );
  useEffect(() => start(), []);
  const cross = (
    <ButtonImage
      source={close}
      accessibilityLabel="关闭"
      style={styles.cross}
      containerStyle={styles.close}
      onPress={hide}
    />
  );
  return (
    <AlertFrame hide={hide} style={styles.card} below={cross}>
      <View accessibilityRole="header" aria-level={2} aria-label="下载视频" />
      <ProgressRing fraction={percent / 100} title="下载中..." figure={`${percent}%`} />
    </AlertFrame>
  );
}

export const downloadVideo = defineAlert(DownloadVideoComponentName, DownloadVideo, { closable: false });

const styles = StyleSheet.create({
  card: { padding: 28 },
  close: { width: 40, height: 40, borderRadius: 20, backgroundColor: colors.white },
  cross: { width: 20, height: 20 },
});
