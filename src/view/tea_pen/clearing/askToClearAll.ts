import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { isTeacher } from '@/platform/appType';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { getLoginStatus } from '@/store/loginState';
import { askForHistory } from './askForHistory';
import { clearPages } from './clearPages';

interface WholeClearing {
  /** Of the first alert. */
  title: string;
  /** May reject, once it has told the user why. */
  pagesOf: (writerId: string) => MaskPageDomain[] | undefined | Promise<MaskPageDomain[] | undefined>;
  /** The toast for no pages. */
  noPages: string;
}

/** Clears all that the teacher, or the current child, has written in a work or a notebook, once the user has agreed to two questions. */
export async function askToClearAll({ title, pagesOf, noPages }: WholeClearing): Promise<void> {
  const { user, student } = getLoginStatus();
  const writer = isTeacher() ? user : student;
  if (!writer || !(await confirm({ title }))) return;
  const isHistory = await askForHistory();
  if (isHistory === undefined) return;
  const pages = await Promise.resolve(pagesOf(writer.id)).catch(() => null);
  if (pages?.length) await clearPages({ writers: [writer], pages, isHistory });
  else if (pages !== null) Toast.error(noPages);
}
