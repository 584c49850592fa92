import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';

/** The picture at a path as a part of a text; nothing, once that is told, if it can't be read. */
export const pictureAddress = (path: string) =>
  files.readBase64(path).then(
    (data) => `data:image/png;base64,${data}`,
    () => void Toast.error('文件解析错误'),
  );
