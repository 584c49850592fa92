/*
 * Shows a class's QR code in a sheet and sends the picture on when the button is pressed. The
 * address from the query feeds both the picture shown and `share`, which chooses the route by
 * edition: straight to the messaging app, or a download whose local file goes to the system's
 * share function. Both routes are handed to `hideThen` instead of being started directly, while
 * the error toasts leave the sheet as it is.
 */
import { StyleSheet, View } from 'react-native';
import { useClassSimpleQrcodeUrl } from '@/api/classes/qrcodes';
import { isMainBrand } from '@/config/edition';
import { messaging } from '@/platform/share/messaging';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { DownloadHelper } from '@/service/files/downloadHelper';
import { CodePicture } from '@/service/pictures/CodePicture';
import { shareSystemLocalFile } from '@/service/share/handOver';
import { PictureButton } from '@/ui/buttons/PictureButton';
import { wechat } from '@/ui/images';

export const shareClassComponentName = 'ShareClass';

const failure = '二维码下载失败，请重试';

/**
 * A failed sending is caught and told in a toast, so the caller can drop the promise; the loading
 * sign ends either way.
 */
async function sendToChat(picture: string) {
  const endLoading = Toast.loading('正在处理');
  try {
    await messaging.sendImage(picture);
  } catch {
    Toast.error(failure);
  } finally {
    endLoading();
  }
}

function shareBySystem(uri: string) {
  const endLoading = Toast.loading('正在处理');
  DownloadHelper.downloadImage({
    uri,
    // The loading sign ends before the outcome is looked at; a missing path counts as a failed
    // download.
    completed(path) {
      endLoading();
      if (path) void shareSystemLocalFile(path, true);
      else Toast.error(failure);
    },
  });
}

/**
 * Without query data there is no picture yet, so that is checked first. The test for the installed
 * app is reached on the main brand only.
 */
async function share(picture: string | undefined, hideThen: PopupProps['hideThen']) {
  if (!picture) Toast.error('班级信息获取错误');
  // The other brand's apps aren't known to the messaging app.
  else if (!isMainBrand) hideThen(() => shareBySystem(picture));
  else if (await messaging.isInstalled()) hideThen(() => void sendToChat(picture));
  else Toast.error('请先安装微信客户端');
}

/** The code with which parents bring their children into the class. */
function ShareClass({ organClassId, hide, hideThen }: { organClassId: string } & PopupProps) {
  const query = useClassSimpleQrcodeUrl(organClassId);
  const picture = query.data ?? undefined;
  return (
    <SheetFrame title="分享给学生家长" hide={hide}>
      <View style={styles.content}>
        <CodePicture uri={picture} query={query} label="班级二维码" />
        <PictureButton title="微信" icon={wechat} onPress={() => void share(picture, hideThen)} />
      </View>
    </SheetFrame>
  );
}

export const openShareClass = defineSheet(shareClassComponentName, ShareClass, { keyboardMode: 32 });

const styles = StyleSheet.create({ content: { paddingTop: 8, paddingBottom: 16, alignItems: 'center', gap: 16 } });
