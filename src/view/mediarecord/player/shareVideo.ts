import { settings } from '@/config/build';
import { messaging } from '@/platform/share/messaging';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { chooseShare } from '@/service/share/ChooseShare';

/** Offers to send a video to a chat of the messaging app. */
export function showChooseShare(title: string, videoUrl?: string) {
  if (!videoUrl) return Toast.error('视频获取失败');
  const send = (thumbnail: string) =>
    messaging.sendVideo({ title, description: '', videoUrl, videoLowBandUrl: '', thumbnail });
  async function share() {
    if (!(await messaging.isInstalled())) return Toast.error('请先安装微信客户端');
    chooseShare.hideThen(() => DownloadHelper.downloadImage({ uri: settings.lessonThumbnail, completed: send }));
  }
  chooseShare({ share: () => void share() });
}
