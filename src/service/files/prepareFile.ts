import { Toast } from '@/popup/Toast';
import { inSession, OutdatedAnswer } from '@/store/session';

/** Gets a file ready while the user waits, and gives its path: none after a failure, which is told, or a logout. */
export async function prepareFile(make: () => Promise<string>, failureText?: string): Promise<string | undefined> {
  const endLoading = Toast.loading('正在处理');
  try {
    return await inSession(make);
  } catch (failure) {
    if (!(failure instanceof OutdatedAnswer)) Toast.error(failureText ?? (failure as Error).message);
    return undefined;
  } finally {
    endLoading();
  }
}
