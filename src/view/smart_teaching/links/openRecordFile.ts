import { localCopyOf } from '@/domain/research/links';
import type { OcSf } from '@/domain/research/openCourse';
import { mimeType } from '@/domain/text/mimeType';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';
import { FileHelpers } from '@/service/files/localFiles';
import { documentFolder } from '@/service/files/XlsxExport';

/** Hands a record's file to another app; it is downloaded only the first time. */
export async function openRecordFile(file: OcSf) {
  if (!file.relaUrl) return Toast.error('文件不存在');
  Toast.loading('正在处理');
  const path = `${documentFolder}/${localCopyOf(file)}`;
  if (!(await files.exists(path))) await files.download(file.relaUrl, path).catch(() => undefined);
  Toast.endLoading();
  if (!(await FileHelpers.openFile(path, mimeType(path)))) Toast.error('文件格式有误');
}
