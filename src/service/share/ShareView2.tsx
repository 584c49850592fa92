/*
 * Offers three messaging apps, and the printer on request, for a file of the device or of the
 * server. The app's entry in `apps` travels with the press to `share`, which picks the way to hand
 * the file over by which of the two places is given.
 */
import { settings } from '@/config/build';
import { downloadName } from '@/domain/text/text';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { system } from '@/platform/device/system';
import { defineSheet, type PopupProps } from '@/popup/define';
import { share_icons } from '@/ui/images';
import { shareLocalFile, shareRemoteFile } from './handOver';
import { printDocument } from './print';
import { ShareSheet } from './ShareSheet';

export const shareView2ComponentName = 'ShareView2';

interface ShareView2Props extends PopupProps {
  title: string;
  /** A file of the device; wins over `fileUrl`. */
  filePath?: string;
  /** A file of the server. */
  fileUrl?: string;
  printEnable?: boolean;
}

/**
 * Worked out once, when the module loads. On Android, API level 28 gets the WeChat screen's name
 * and 27 an empty one.
 */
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
function ShareView2({ title, filePath, fileUrl, printEnable, hide, hideThen }: ShareView2Props) {
  async function share(app: (typeof apps)[number]) {
    // A file of the device goes out without a permission request here. An empty `filePath` falls
    // through to `fileUrl`; with neither, nothing happens.
    if (filePath) await shareLocalFile(filePath, app);
    else if (fileUrl && (await PermissionHelper.requestStoragePermission())) {
      await shareRemoteFile(downloadName(fileUrl), fileUrl, app);
    }
  }
  const print = () => {
    hide();
    void printDocument(filePath || fileUrl || '');
  };
  // Sharing is passed to `hideThen`, whereas `print` hides the sheet and goes straight on.
  const targets = apps.map((app) => ({ ...app, share: () => hideThen(() => void share(app)) }));
  return (
    <ShareSheet
      title={title}
      hide={hide}
      targets={printEnable ? [...targets, { title: '打印', icon: share_icons[0], share: print }] : targets}
    />
  );
}

export const openShareView2 = defineSheet(shareView2ComponentName, ShareView2);
