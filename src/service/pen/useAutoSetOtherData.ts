import { useEffect } from 'react';
import { addStudentStrokesPath, addTeacherStrokesPath } from '@/api/core/paths';
import { useFunctionMaskPage } from '@/api/pens/functionPages';
import { useBindPenRows } from '@/api/pens/pens';
import { useStudentsMaskRead } from '@/api/pens/studentsMask';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { choiceByPage, ignoredPages, type FunctionPages } from '@/domain/pens/functionPages';
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { setOtherData, type UploadSettings } from '@/pen/penService';
import { AppType } from '@/platform/appType';
import { useStoredText } from '@/platform/storage/storage';
import { getLoginStatus, useLogin } from '@/store/loginState';
import { restRoot } from '@/store/serverType';
import { changeIgnorePages } from '@/store/slices/airClassroom';
import { forgetWriter } from '@/store/slices/smartPen';
import { dispatch } from '@/store/store';
import { chooseCorrectClass } from './ChooseCorrectClass';
import { penLogin, replacePenLogin } from './penLogin';

type PageSettings = Omit<UploadSettings, 'account' | 'loginUserId' | 'url' | 'token' | 'macData'>;

const pageSettings = (pages: FunctionPages, students?: StudentsMaskMap): PageSettings => ({
  stuMask: students?.studentNumPages ?? {},
  oneStuMask: students?.oneStudentNumPages ?? {},
  classOneStudentNumPages: students?.classOneStudentNumPages ?? {},
  ownPages: pages.ownPages ?? [],
  discernPages: pages.discernPages ?? [],
  ignorePages: ignoredPages(pages),
  tkPages: choiceByPage(pages.tk1Pages, pages.tk2Pages, pages.tk3Pages),
  fcPages: choiceByPage(pages.fc1Pages, pages.fc2Pages, pages.fc3Pages),
});

/** The pens by their writers, as far as the signed-in user's screens have learned it. */
export const totalStudentMacData = () => penLogin().pens.byWriter();

function handOver() {
  const { settings, pens } = penLogin();
  if (settings) setOtherData({ ...settings, macData: pens.byPen() });
}

/** Who writes with which pen in a class, in place of what was known of that class. */
export function setData(classId: string, writers: Record<string, string>, readAt: number) {
  penLogin().pens.setClass(classId, writers, readAt);
  handOver();
}

/** Until the new settings are complete, the pens keep what they write: it must not count as the last writer's. */
const withdrawSettings = (account = '') =>
  setOtherData({ account, loginUserId: '', url: '', token: '', macData: {}, ...pageSettings({}) });

function endLogin() {
  replacePenLogin();
  withdrawSettings(getLoginStatus().user?.id);
  dispatch(forgetWriter());
  chooseCorrectClass.hide();
}

/** Keeps the pen module told whose writing it receives, where that goes and which pages are special. */
export function useAutoSetOtherData() {
  const { isLogin, user, organ, student } = useLogin();
  const [token] = useStoredText(STORAGE_USER_LOGIN_TOKEN_KEY);
  const { data: pages } = useFunctionMaskPage();
  const { students, isAwaited } = useStudentsMaskRead();
  const { data: ownPens, dataUpdatedAt: readAt } = useBindPenRows();
  const account = user?.id ?? '';
  const loginUserId = AppType({ xq: student?.id, xqteacher: account }) ?? '';
  const school = organ?.id;

  // In another school nobody of this one is marked.
  useEffect(() => {
    withdrawSettings(account);
    return endLogin;
  }, [account, loginUserId, school]);
  useEffect(() => {
    const login = penLogin();
    if (ownPens)
      login.pens.setOwn(
        loginUserId,
        ownPens.map(({ mac }) => mac),
        readAt,
      );
    // Those known so far serve while the classes change. Without any, a mark on a child's page would be another's.
    login.students = students ?? login.students;
    if (token && isLogin && pages && account && (login.students || !isAwaited)) {
      const url = restRoot() + AppType({ xq: addStudentStrokesPath, xqteacher: addTeacherStrokesPath });
      login.settings = { account, loginUserId, url, token, ...pageSettings(pages, login.students) };
      dispatch(changeIgnorePages(login.settings.ignorePages));
    }
    handOver();
  }, [token, isLogin, pages, students, isAwaited, ownPens, readAt, account, loginUserId, school]);
}
