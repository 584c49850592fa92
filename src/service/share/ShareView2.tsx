import { settings } from '@/config/build';
import { fileNameOf } from '@/domain/text/text';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { system } from '@/platform/device/system';
import { BottomSheet } from '@/popup/BottomSheet';
import { share_icons } from '@/ui/images';
import { shareLocalFile, shareRemoteFile } from './handOver';
import { printDocument } from './print';
import { ShareSheet } from './ShareSheet';

export const shareView2ComponentName = 'ShareView2';

interface ShareView2Props {
  title: string;
  /** A file of the device; wins over `fileUrl`. */
  filePath?: string;
  /** A file of the server. */
  fileUrl?: string;
  printEnable?: boolean;
}

const hide = (then?: () => void) => BottomSheet.hide(shareView2ComponentName, then);

const apps = [
  {
    title: '微信',
    icon: share_icons[1],
    packageId: settings.weChatPackage,
    uiName: system.os === 'android' && system.apiLevel > 27 ? '发送给朋友' : '',
  },
  { title: 'QQ', icon: share_icons[3], packageId: settings.qqPackage, uiName: '发送给好友' },
  { title: '钉钉', icon: share_icons[5], packageId: settings.dingTalkPackage, uiName: '' },
];

/** Sends a file that the app has just made, or one of the server, to a messaging app or the printer. */
export function ShareView2({ title, filePath, fileUrl, printEnable }: ShareView2Props) {
  async function share(app: (typeof apps)[number]) {
    if (filePath) await shareLocalFile(filePath, app);
    else if (fileUrl && (await PermissionHelper.requestStoragePermission())) {
      await shareRemoteFile(fileNameOf(fileUrl), fileUrl, app);
    }
  }
  const print = () => {
    hide();
    void printDocument(filePath || fileUrl || '');
  };
  const targets = apps.map((app) => ({ ...app, share: () => hide(() => void share(app)) }));
  return (
    <ShareSheet
      title={title}
      hide={() => hide()}
      targets={printEnable ? [...targets, { title: '打印', icon: share_icons[0], share: print }] : targets}
    />
  );
}
