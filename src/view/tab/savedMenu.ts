import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { addUserCachePathMutation, useUserCacheMutation } from '@/api/account/userCache';
import { useTeachingManagementPower } from '@/api/research/kbSets';
import { useOwnBTHwCountsMutation } from '@/api/research/researchNotebooks';
import { isAdministrator } from '@/domain/account/user';
import {
  allMenuList,
  arrangeMenu,
  handlerTeachingManagementPower,
  layoutText,
  withResearchNotebooks,
  type HomeMenuItem,
  type SavedMenuItem,
} from '@/domain/shell/homeMenu';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus, useLogin } from '@/store/loginState';
import { sessionNumber } from '@/store/session';
import { changeMenuList } from '@/store/slices/tab';
import { dispatch, store } from '@/store/store';

const userCacheKey = 'app_menus';
/** Followed by the user's id: the layout shown last, so that at a start no function jumps from under the finger. */
const lastLayoutKey = 'home_menu_layout_';

const show = (menu: HomeMenuItem[]) => void dispatch(changeMenuList(menu));

/** Shows the menu of whoever is signed in. */
function showOwn(menu: HomeMenuItem[]) {
  show(menu);
  storage.set(lastLayoutKey + getLoginStatus().user?.id, layoutText(menu));
}

/** A refresh that began before the latest one or before a save has no say any more. */
let turn = 0;
let saving: Promise<unknown> = Promise.resolve();

/** Shows the menu and keeps its layout for the user. */
export function saveMenu(menu: HomeMenuItem[], isQuiet = false) {
  turn++;
  showOwn(menu);
  saving = addUserCachePathMutation(isQuiet)
    .send({ userCacheKey, userCacheJson: { menu: layoutText(menu) } })
    .catch(() => undefined);
}

async function readLayout(): Promise<SavedMenuItem[] | undefined> {
  await saving;
  const menu = (await useUserCacheMutation.send({ userCacheKey }))?.menu;
  return menu ? (JSON.parse(menu) as SavedMenuItem[]) : undefined;
}

let shownFor: number | undefined;

async function refreshMenu(researchRight: number) {
  const session = sessionNumber();
  const { isLogin, user } = getLoginStatus();
  if (!isLogin || !user) return show(allMenuList);
  const isAdmin = isAdministrator(user);
  if (session !== shownFor) {
    const layout = readRecord<SavedMenuItem[]>(lastLayoutKey + user.id);
    show(layout ? arrangeMenu(layout, isAdmin) : allMenuList);
  }
  shownFor = session;

  const ownTurn = ++turn;
  const [saved, notebooks] = await Promise.all([readLayout(), useOwnBTHwCountsMutation.send()]);
  if (ownTurn !== turn) return;
  const arranged = arrangeMenu(saved ?? store.getState().tab.menuList, isAdmin);
  const complete = withResearchNotebooks(arranged, notebooks);
  const menu = handlerTeachingManagementPower(complete, researchRight);
  if (complete === arranged) showOwn(menu);
  else saveMenu(menu, true);
}

/** Keeps the home menu in step with the saved layout and the user's rights. */
export function useAutoRefreshMenuData() {
  const isFocused = useIsFocused();
  const { isLogin, organ } = useLogin();
  const researchRight = useTeachingManagementPower();
  useEffect(() => {
    // Whoever can't be asked has been told why, and a layout that can't be read changes nothing.
    if (isFocused) refreshMenu(researchRight).catch(() => undefined);
  }, [isFocused, isLogin, organ?.id, researchRight]);
}
