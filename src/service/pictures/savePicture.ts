import { PermissionHelper } from '@/nav/PermissionHelper';
import { saveToAlbum } from '@/platform/media/album';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';

/** Puts a picture of the server into the phone's album. */
export async function savePicture(uri: string) {
  // Newer systems let every app add to the album, whatever the answer was.
  await PermissionHelper.requestPhotoPermission();
  Toast.loading('正在处理');
  const path = await new Promise<string>((completed) => DownloadHelper.downloadImage({ uri, completed }));
  if (!path) return Toast.error('图片下载失败，请重试');
  try {
    await saveToAlbum(path);
  } catch {
    return Toast.error('保存失败，请检查相册权限');
  }
  Toast.success('已保存到相册');
}
