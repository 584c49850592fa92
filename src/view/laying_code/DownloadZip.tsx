/*
 * Downloads a zip into the outgoing folder, saves it to the device's downloads and offers it to
 * other apps. The size tells whether the file is there and the percent whether a download runs;
 * texts and buttons follow from these two. The file is also looked for on opening, so that one
 * fetched before can be shared at once.
 */
import { useEffect, useRef, useState } from 'react';
import { wholePercent } from '@/domain/numbers';
import { downloadName } from '@/domain/text/text';
import { currentOrigin } from '@/nav/origin';
import { PermissionHelper } from '@/nav/PermissionHelper';
import { useParams } from '@/nav/useParams';
import { system } from '@/platform/device/system';
import { files } from '@/platform/files/files';
import { outgoing } from '@/platform/files/outgoing';
import { saveToDownloads } from '@/platform/files/sharedStorage';
import { shareManager } from '@/platform/share/share';
import { Toast } from '@/popup/Toast';
import { shareSystemLocalFile, shareSystemText } from '@/service/share/handOver';
import { Button } from '@/ui/buttons/Button';
import { TaskPage } from './TaskPage';

const isAndroid = system.os === 'android';
/** Other apps take no larger file. */
const shareLimit = 200 * 1000 * 1000;

/** None: the file isn't there. */
const sizeOf = (path: string) => files.size(path).catch(() => undefined);
/**
 * The limit itself is excluded: 199,999,999 passes, 200,000,000 doesn't. An absent file has no
 * size and is refused too.
 */
const mayShare = (size?: number) => size !== undefined && size < shareLimit;
const shareToWeChat = (path: string) => shareManager.shareWXLocalFile(path, 'zip');

/** A copy alone would be taken for what the user has among the downloads. */
const saveOrDelete = (path: string) =>
  saveToDownloads(path).catch(async (failure: unknown) => {
    // The failure is thrown on after the delete, so that download ends in its own catch and shows
    // the error.
    await files.delete(path);
    throw failure;
  });

/** Fetches a package of class copies to the device, and hands it on. */
export default function DownloadZip() {
  const { zipUrl } = useParams('DownloadZip');
  const path = `${outgoing}/${downloadName(zipUrl)}`;
  const [size, setSize] = useState<number>();
  /** Only while a download runs. */
  const [percent, setPercent] = useState<number>();
  // A ref changes at once, whereas the button is turned off only by the next render. It is read
  // after the permission question, so of two taps waiting there only the first goes on.
  const isStarted = useRef(false);
  useEffect(() => void sizeOf(path).then(setSize), [path]);

  async function download() {
    // Taken before the first wait, so that the end can tell whether this screen is still on top
    // and doesn't open sharing over another one.
    const from = currentOrigin();
    if (!(await PermissionHelper.requestStoragePermission()) || isStarted.current) return;
    isStarted.current = true;
    setPercent(0);
    // The steps run in order, and a failure in one of them leaves fetched undefined. For progress,
    // 30 of 120 gives wholePercent(0.25), and more than the full length is capped at 1. An unknown
    // length of 0 sets 0, which still counts as running because only undefined means idle.
    const fetched = await files
      .download(zipUrl, path, (written, length) => setPercent(length && wholePercent(Math.min(1, written / length))))
      .then(() => saveOrDelete(path))
      .then(() => sizeOf(path))
      .catch(() => undefined);
    isStarted.current = false;
    setPercent(undefined);
    if (fetched === undefined) return Toast.error('下载失败,请重试');
    setSize(fetched);
    if (mayShare(fetched) && from.isOnTop()) void (isAndroid ? shareSystemLocalFile : shareToWeChat)(path);
  }

  const isIdle = percent === undefined;
  const isPresent = size !== undefined;
  const idleText = isPresent
    ? '当前文档已保存到文件管理，我的下载文件下'
    : '点击下载，可保存到文件管理，我的下载文件下';
  return (
    <TaskPage lines={[isIdle ? idleText : '下载中']} percent={percent}>
      <Button title={isPresent ? '重新下载' : '下载'} enabled={isIdle} onPress={() => void download()} />
      {mayShare(size) && system.os === 'ios' && (
        <Button title="分享压缩包到微信" enabled={isIdle} onPress={() => shareToWeChat(path)} />
      )}
      {mayShare(size) && <Button title="分享压缩包" enabled={isIdle} onPress={() => void shareSystemLocalFile(path)} />}
      <Button title="分享下载链接" enabled={isIdle} onPress={() => shareSystemText(zipUrl)} />
    </TaskPage>
  );
}
