import { useAppMenus } from '@/api/shell/appMenus';
import { unlistedFunctions } from '@/domain/shell/appMenu';
import { useLoginUserOrgan } from '@/store/loginState';

/** The functions that the server enables for the current school; none of them before it has answered. */
export function useStuAppMenus(enabled = true) {
  const query = useAppMenus(useLoginUserOrgan()?.organId, enabled);
  const data = query.data ?? undefined;
  const hrefs = data?.map(({ href }) => href) ?? [];
  const names = data?.map(({ name }) => name) ?? [];
  return {
    query,
    data,
    hrefs,
    names,
    nameData: Object.fromEntries(data?.map(({ href, name }) => [href, name]) ?? []) as Record<string, string>,
    containKey: (href: string) => hrefs.includes(href),
    containName: (name: string) => names.includes(name) || (!!data && unlistedFunctions.includes(name)),
  };
}
