import { storage } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';

const title = '手机空间已满，无法保存退出登录。请清理手机空间后重试，否则下次打开应用时会自动登录。';

/** What a full phone doesn't take would bring the user back at the next start. */
export async function keepLogout(forgotten: Promise<void>) {
  await forgotten;
  while (!storage.flush() && (await confirm({ title, submitTitle: '重试' })));
}
