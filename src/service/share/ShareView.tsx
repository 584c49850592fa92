/*
 * Offers WeChat, QQ and the printer for one document of the server. Each choice hides the sheet
 * first; the apps then need the storage permission before the document is fetched and handed over,
 * while printing goes ahead without it.
 */
import type { PaperDocument } from '@/domain/works/paperDocument';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { defineSheet, type PopupProps } from '@/popup/define';
import { share_icons } from '@/ui/images';
import { handlerShareToOtherApp } from './handOver';
import { printDocument } from './print';
import { ShareSheet } from './ShareSheet';

export const shareViewComponentName = 'ShareView';

/** Sends a document of the server to a messaging app or the printer. */
function ShareView({ qbrName, qbrUrl, hide }: PaperDocument & PopupProps) {
  // Binds the app's name now and returns the press handler that runs later.
  const shareTo = (handler: string) => async () => {
    hide();
    // Without the permission nothing is fetched or shared.
    if (await PermissionHelper.requestStoragePermission()) await handlerShareToOtherApp({ qbrName, qbrUrl, handler });
  };
  const print = () => {
    hide();
    void printDocument(qbrUrl);
  };
  return (
    <ShareSheet
      title="分享"
      hide={hide}
      targets={[
        { title: '微信', icon: share_icons[1], share: shareTo('weixin') },
        { title: 'QQ', icon: share_icons[3], share: shareTo('qq') },
        { title: '打印', icon: share_icons[0], share: print },
      ]}
    />
  );
}

export const openShareView = defineSheet(shareViewComponentName, ShareView);
