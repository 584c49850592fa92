import { redact } from '@/domain/text/redact';
import { formatDate } from '@/domain/time/time';
import { openDocument } from '@/platform/files/documentOpener';
import { files } from '@/platform/files/files';
import { Toast } from '@/popup/Toast';

/** A text that developers can look at without the app. */
const debugFile = `${files.folders.downloads}/text.txt`;
const written = '写入成功';

export const FileHelpers = {
  async writeFile(text: string) {
    await files.write(debugFile, text);
    console.log(written);
    return written;
  },
  /** 1 when nothing was written yet. */
  readFile: async (): Promise<string | 1> => ((await files.exists(debugFile)) ? files.readText(debugFile) : 1),
  async appendFile(operation: string, content: unknown) {
    const time = formatDate(Date.now(), 'MM-dd HH:mm:ss');
    await files.append(debugFile, `${time} 操作：${operation} 内容：${redact(JSON.stringify(content))}\n`);
    console.log(written);
    return written;
  },
  deleteFile: (path: string): Promise<string> =>
    files.delete(path).then(
      () => '删除成功',
      () => Promise.reject('删除失败'),
    ),
  /** Hands a document to another app; false when there is no such file. */
  async openFile(path: string, mime = 'application/vnd.ms-excel'): Promise<boolean> {
    if (!(await files.exists(path))) return false;
    openDocument(path, mime).catch((failure: Error) => Toast.error(failure.message));
    return true;
  },
};
