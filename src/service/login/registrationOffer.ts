import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { isUnderReview } from '@/service/notices/updateCheck';

const tell = (title: string) => confirm({ title, submitTitle: '我知道了', force: true });
const register = () => navigate('TeacherRegister', { codeRegister: true });

/** Nobody has this account. */
export function openRegistration() {
  if (isUnderReview()) void tell('登录失败，用户不存在，请联系管理员注册。');
  else register();
}

/** Nobody has the number that asked for a code; `title` says so in the server's words. */
export async function offerRegistration(title: string) {
  if (isUnderReview()) await tell(title);
  else if (await confirm({ title, submitTitle: '去注册' })) register();
}
