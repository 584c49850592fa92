import { queryStuAppMenusPath, queryTeacherAppMenusPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { AppMenu } from '@/domain/shell/appMenu';
import { AppType } from '@/platform/appType';

/** Also for those who aren't signed in: without a school the server lists what everyone may use. */
export const useAppMenus = read<AppMenu[], [organId?: string, enabled?: boolean]>((organId, enabled) => ({
  path: AppType({ xq: queryStuAppMenusPath, xqteacher: queryTeacherAppMenusPath }),
  isList: true,
  params: { organId },
  isBackground: true,
  verifyLogin: false,
  enabled,
}));
