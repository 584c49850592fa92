import { localCopyOf } from '@/domain/research/links';
import type { OcSf } from '@/domain/research/openCourse';
import { mimeType } from '@/domain/text/mimeType';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';
import { FileHelpers } from '@/service/files/localFiles';
import { documentFolder } from '@/service/files/XlsxExport';
import { inSession, OutdatedAnswer } from '@/store/session';

/** Hands a record's file to another app; it is downloaded only the first time. */
export async function openRecordFile(file: OcSf) {
  const address = file.relaUrl;
  if (!address) return Toast.error('文件不存在');
  const endLoading = Toast.loading('正在处理');
  const path = `${documentFolder}/${localCopyOf(file)}`;
  try {
    if (!(await files.exists(path))) await inSession(() => files.download(address, path));
  } catch (failure) {
    if (!(failure instanceof OutdatedAnswer)) Toast.error('下载失败,请重试');
    return;
  }
  endLoading();
  if (!(await FileHelpers.openFile(path, mimeType(path)))) Toast.error('文件格式有误');
}
