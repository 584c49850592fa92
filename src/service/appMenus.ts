import { useAppMenus } from '@/api/appMenus';
import { hideMenu2, type HomeMenuItem } from '@/domain/homeMenu';
import { useLoginUserOrgan } from '@/store/loginState';

/** The functions that the server enables for the current school; none of them before it has answered. */
export function useStuAppMenus(enabled = true) {
  const data = useAppMenus(useLoginUserOrgan()?.organId, enabled).data ?? undefined;
  const hrefs = data?.map(({ href }) => href) ?? [];
  const names = data?.map(({ name }) => name) ?? [];
  return {
    data,
    hrefs,
    names,
    nameData: Object.fromEntries(data?.map(({ href, name }) => [href, name]) ?? []) as Record<string, string>,
    containKey: (href: string) => hrefs.includes(href),
    containName: (name: string) => names.includes(name),
  };
}

/** The home menu with research management exactly for those who may use it; `right` is -1 while that isn't known. */
export function handlerTeachingManagementPower(list: HomeMenuItem[], right: number): HomeMenuItem[] {
  if (right === -1) return list;
  if (right === 0) return list.filter(({ key }) => key !== hideMenu2.key);
  return list.some(({ key }) => key === hideMenu2.key) ? [...list] : [...list, hideMenu2];
}
