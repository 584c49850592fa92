import { useEffect } from 'react';
import { addAppLog } from '@/api/shell/appLog';
import { useAppState } from '@/platform/device/appState';
import { files } from '@/platform/files/files';
import { getStrokesPath, uploadLogKey } from '@/platform/logs/logs';
import { logsModule } from '@/platform/logs/logsModule';
import { useIsLogin } from '@/store/loginState';

const remark = '测试一下附加信息';
const ending = '.sending';
const underWay = new Set<string>();

/**
 * Sends a log file and deletes it once it arrived. It is renamed first, so that what is logged meanwhile begins a new
 * file and is sent the next time; a file left by a failed attempt goes first.
 */
async function uploadLog(path: string) {
  if (underWay.has(path)) return;
  underWay.add(path);
  const renamed = path + ending;
  try {
    for (;;) {
      if (!(await files.exists(renamed))) {
        if (!(await files.exists(path))) return;
        await files.move(path, renamed);
      }
      const file = { uri: `file://${renamed}`, name: `${Date.now()}.txt`, type: 'text/plain' };
      if (!(await addAppLog.send({ remark, file }))) return;
      await files.delete(renamed);
    }
  } catch {
    // The user has been told, and the file stays for the next time.
  } finally {
    underWay.delete(path);
  }
}

export async function uploadAppLogs() {
  const hostLogs = (await logsModule.getLogFiles()).filter((path) => path.includes('_upload.txt'));
  const paths = [getStrokesPath(uploadLogKey), ...hostLogs].map((path) => path.replace(ending, ''));
  await Promise.all([...new Set(paths)].map(uploadLog));
}

/** While a user is signed in, each return to the app sends what went wrong to the support. */
export function useAutoUploadAppLog() {
  const isLogin = useIsLogin();
  const appState = useAppState();
  useEffect(() => {
    if (isLogin && appState === 'active') void uploadAppLogs();
  }, [isLogin, appState]);
}
