/*
 * Gives the home page's functions one shared tap handler. A tap first passes the class check, if
 * its entry asks for one, and then goes by the route name to a sheet, a dialog or a plain screen.
 * When the classes aren't known yet, the tap waits for a new read before it decides.
 */
import { useManagedClasses } from '@/api/classes/classes';
import { navigate } from '@/nav/navigation';
import { currentOrigin } from '@/nav/origin';
import type { PlainRouteName } from '@/nav/routeParams';
import { ChoosOnlineType } from '@/popup/choosers/ChoosOnlineType';
import { confirm } from '@/popup/confirm';
import { defineSheet } from '@/popup/define';
import { Toast } from '@/popup/Toast';
import { offerToCreateClass } from '@/service/people/offerToCreateClass';
import { useIsLogin } from '@/store/loginState';
import { tags, wrong_types } from '@/ui/images/tab';
import { showNewWorkAlert } from '@/view/work/newWork/openers';
import type { MenuEntry } from './MenuItem';

export const chooseWrongTypeModuleName = 'ChooseWrongTypeModuleName';

const wrongTypes = [
  { name: '统一卷', value: 0, icon: wrong_types[0] },
  { name: '分层卷', value: 1, icon: wrong_types[1], tag: tags.hot },
  { name: '个性卷', value: 2, icon: wrong_types[2], tag: tags.recommended },
];

/** Which papers to make of the class's wrong questions. */
const chooseWrongType = defineSheet(chooseWrongTypeModuleName, ChoosOnlineType);

/** What a tap on a function does, wherever its icon stands. */
export function useHomeFunction() {
  const { data: classes, isLoading, isError, refetch } = useManagedClasses();
  const isLogin = useIsLogin();
  // An entry without verifyClass opens at once. With it, a list of two classes opens the entry, a
  // list still loading or failed is read again, and a list that was read and is empty leads to the
  // offer.
  function handlerNavigate(entry: MenuEntry) {
    if (!entry.verifyClass || classes?.length) open(entry);
    else if (isLoading || isError) void awaitClasses(entry);
    else void offerToCreateClass();
  }

  /** A late or failed read doesn't say that there is no class; another failure is told by the read itself. */
  async function awaitClasses(entry: MenuEntry) {
    // Claimed before the wait, as it must stand for the place where the tap was made. The loading
    // toast ends before the claim is checked, so it also goes away when nobody awaits the result
    // any more.
    const from = currentOrigin().claim();
    const endLoading = Toast.loading('正在加载');
    const { data, isSuccess } = await refetch();
    endLoading();
    if (!from.isAwaited()) return;
    if (data?.length) open(entry);
    else if (isSuccess) await offerToCreateClass();
  }

  // These route names need more than a plain jump; any other goes straight to navigate. Only the
  // wrong question sheet asks for a login here.
  function open({ route }: MenuEntry) {
    if (route === 'NewWork') showNewWorkAlert();
    else if (route === 'WithScreenTopic') void openLecturing();
    else if (route !== 'Wrong') navigate(route as PlainRouteName);
    else if (isLogin)
      chooseWrongType({ titles: wrongTypes, submit: (type) => navigate('ScreeningExercises', { type }) });
    else navigate('Login');
  }
  return { handlerNavigate };
}

async function openLecturing() {
  await confirm({ title: '请先打开电脑并登录禾川学伴作业编辑系统后进行投屏。', submitTitle: '我知道了', force: true });
  navigate('WithScreenTopic');
}
