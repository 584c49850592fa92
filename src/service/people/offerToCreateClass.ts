import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';

/** For a teacher who wants something that takes a class, and has none. */
export async function offerToCreateClass() {
  if (await confirm({ title: '请先去创建班级', submitTitle: '去创建' })) navigate('ClassManager');
}
