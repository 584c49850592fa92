import { settings } from '@/config/build';
import { fileNameOf } from '@/domain/text/text';
import { delay } from '@/domain/time/time';
import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { plainPath } from '@/platform/files/fileSystem';
import { shareManager } from '@/platform/share/share';
import { Toast } from '@/popup/Toast';
import { downloadDocument } from '@/service/files/downloadDocument';
import { prepareFile } from '@/service/files/prepareFile';

const isAndroid = system.os === 'android';

interface Target {
  packageId: string;
  /** Names the screen that the other app opens with. */
  uiName?: string;
}

/** Fetches a document from the server and hands it to a messaging app. */
export async function shareRemoteFile(
  name: string,
  address: string,
  { packageId, uiName = '' }: Target,
  download: (name: string, address: string) => Promise<string> = downloadDocument,
) {
  if (!address) return Toast.error('处理异常');
  const path = await prepareFile(() => download(name, address), '处理异常');
  if (path) shareManager.shareLocalFile(path, packageId, uiName);
}

interface SharedDocument {
  qbrName: string;
  qbrUrl: string;
  /** "weixin"; anything else is QQ. */
  handler: string;
  uiName?: string;
}

export const handlerShareToOtherApp = ({ qbrName, qbrUrl, handler, uiName }: SharedDocument) =>
  shareRemoteFile(qbrName, qbrUrl, {
    packageId: handler === 'weixin' ? settings.weChatPackage : settings.qqPackage,
    uiName,
  });

/** Other apps read a copy a moment late. */
const settlingTime = 3000;

/** Hands a file of the app to a messaging app; Android's apps can read it only in the cache folder. */
export async function shareLocalFile(path: string, { packageId, uiName = '' }: Target) {
  if (!isAndroid) {
    shareManager.shareLocalFile(path, packageId, '');
    return;
  }
  const source = plainPath(path);
  const copy = `${files.folders.cache}/${fileNameOf(source)}`;
  const ready = await prepareFile(async () => {
    if (source !== copy) await files.copy(source, copy);
    await delay(settlingTime);
    return copy;
  });
  if (ready) shareManager.shareLocalFile(ready, packageId, uiName);
}

/** Lets the user choose where a file goes. */
export async function shareSystemLocalFile(path: string, flag?: boolean) {
  if (!isAndroid) {
    shareManager.shareLocalFile(path, '', '');
    return;
  }
  const copy = `${files.folders.external}/${Date.now()}_${fileNameOf(path)}`;
  const ready = await prepareFile(() => files.copy(path, copy).then(() => copy), '处理异常');
  if (ready) shareManager.shareSystemLocalFile(ready, flag === true);
}

export function shareSystemText(text: string) {
  if (isAndroid) shareManager.shareSystemText(text);
  else shareManager.shareText(text, '');
}
