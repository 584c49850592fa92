/*
 * Offers a newer version on a notice card with the release notes and one button. Whether progress
 * is set decides the whole look: without it the card shows the notes, with it a smaller card with
 * a progress bar. The button starts a download or opens the store, depending on the system and on
 * whether the server sent a download address.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { sentencesOnLines, type AppUpgradeInfo } from '@/domain/shell/upgrade';
import { AppType } from '@/platform/appType';
import { openLink } from '@/platform/device/links';
import { system } from '@/platform/device/system';
import { defineAlert, type PopupProps } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { update_images } from '@/ui/images';
import { ProgressBar } from '@/ui/progress/ProgressBar';
import { NoticeCard } from './NoticeCard';

export const updateAlertComponentName = 'UpdateAlert';

const forcedUpdate = 3;
const packageName = AppType({ xq: 'mrkw.apk', xqteacher: 'mrkw_tea.apk' });

/** Offers a newer version: as a download inside the app where the phone allows it, else on the store's page. */
function UpdateAlert({
  appUpdateType,
  hint,
  localDownloadUrl,
  downloadUr = '',
  hide,
  hideThen,
}: AppUpgradeInfo & PopupProps) {
  /** Percentage of the running download. */
  const [progress, setProgress] = useState<number>();
  // A forced update leaves the card without a close button, also while the download runs.
  const isForced = appUpdateType === forcedUpdate;
  const openStore = () => void openLink(downloadUr);

  // Android with a localDownloadUrl downloads and keeps the card open for the bar. Otherwise the
  // store opens: a forced notice stays up behind it, so whoever returns without updating still
  // meets it, while an optional one is hidden first.
  function update() {
    if (system.os === 'android' && localDownloadUrl) {
      DownloadHelper.downloadFile({
        uri: localDownloadUrl,
        fileName: packageName,
        // Reports may come out of order; the bar never moves back.
        downloadProgress: (percent) => setProgress((shown = 0) => Math.max(shown, percent)),
        completed(path) {
          // Without a path the download has failed: going back to undefined brings back the notes
          // and the button for another try. With one, the bar is filled even if the last report
          // was below 100.
          setProgress(path ? 100 : undefined);
          if (!path) Toast.error('下载失败,请重试');
        },
      });
    } else if (isForced) openStore();
    else hideThen(openStore);
  }

  // Compared with undefined because 0 percent already counts as downloading.
  const isDownloading = progress !== undefined;
  return (
    <NoticeCard
      picture={update_images[isDownloading ? 2 : 0]}
      height={isDownloading ? 290 : 370}
      title="版本更新啦！"
      close={isForced ? undefined : hide}
    >
      {isDownloading ? (
        <View style={styles.download}>
          <ProgressBar width={200} percent={progress} />
          <Text style={styles.wait}>新版本正在更新，请稍候…</Text>
        </View>
      ) : (
        <>
          <ScrollView style={styles.notes}>
            <Text style={styles.hint}>{sentencesOnLines(hint)}</Text>
          </ScrollView>
          <Button title="立即升级" enabled onPress={update} />
        </>
      )}
    </NoticeCard>
  );
}

export const handlerUpdateApp = defineAlert(updateAlertComponentName, UpdateAlert);

const styles = StyleSheet.create({
  notes: { flex: 1, marginBottom: 14 },
  hint: { fontSize: 14, lineHeight: 24, color: colors.secondary },
  download: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly' },
  wait: { fontSize: 14, color: colors.secondary },
});
