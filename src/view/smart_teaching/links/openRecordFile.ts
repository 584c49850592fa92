/*
 * Opens a record's file through a local copy, in steps: check the address, find or download the
 * copy, then hand it over with its mime type. `prepareFile` runs the middle step and is given the
 * text for its failure.
 */
import { localCopyOf } from '@/domain/research/links';
import type { OcSf } from '@/domain/research/openCourse';
import { mimeType } from '@/domain/text/mimeType';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';
import { FileHelpers } from '@/service/files/localFiles';
import { prepareFile } from '@/service/files/prepareFile';
import { documentFolder } from '@/service/files/XlsxExport';

/** Hands a record's file to another app; it is downloaded only the first time. */
export async function openRecordFile(file: OcSf) {
  const address = file.relaUrl;
  if (!address) return Toast.error('文件不存在');
  const path = await prepareFile(async () => {
    const copy = `${documentFolder}/${localCopyOf(file)}`;
    // A copy that already exists under this name is used as it is, without asking the network.
    if (!(await files.exists(copy))) await files.download(address, copy);
    return copy;
  }, '下载失败,请重试');
  if (path && !(await FileHelpers.openFile(path, mimeType(path)))) Toast.error('文件格式有误');
}
