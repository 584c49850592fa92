/*
 * Lets the user share a video, and fetches the thumbnail before handing it all to the messaging
 * app.
 */
import { settings } from '@/config/build';
import { messaging } from '@/platform/share/messaging';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { chooseShare } from '@/service/share/ChooseShare';

/**
 * The message carries the thumbnail, so sending waits for `completed`, which also ends the loading
 * toast.
 */
function send(title: string, videoUrl: string) {
  const endLoading = Toast.loading('正在处理');
  function completed(thumbnail: string) {
    endLoading();
    messaging.sendVideo({ title, description: '', videoUrl, videoLowBandUrl: '', thumbnail });
  }
  DownloadHelper.downloadImage({ uri: settings.lessonThumbnail, completed });
}

/** Offers to send a video to a chat of the messaging app. */
export function showChooseShare(title: string, videoUrl?: string) {
  if (!videoUrl) return Toast.error('视频获取失败');
  // The address is a parameter because a nested function declaration does not inherit the check on
  // `videoUrl` above.
  async function share(address: string) {
    if (!(await messaging.isInstalled())) return Toast.error('请先安装微信客户端');
    chooseShare.hideThen(() => send(title, address));
  }
  chooseShare({ share: () => void share(videoUrl) });
}
