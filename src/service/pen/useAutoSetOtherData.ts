import { useEffect } from 'react';
import { addStudentStrokesPath, addTeacherStrokesPath } from '@/api/core/paths';
import { useFunctionMaskPage } from '@/api/pens/functionPages';
import { useStudentsMask } from '@/api/pens/studentsMask';
import { STORAGE_USER_LOGIN_TOKEN_KEY } from '@/config/storageKeys';
import { choiceByPage, ignoredPages, type FunctionPages } from '@/domain/pens/functionPages';
import type { StudentsMaskMap } from '@/domain/pens/studentsMask';
import { setOtherData, type UploadSettings } from '@/pen/penService';
import { AppType } from '@/platform/appType';
import { useStoredText } from '@/platform/storage/storage';
import { useLogin } from '@/store/loginState';
import { restRoot } from '@/store/serverType';
import { changeIgnorePages } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';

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

/** Who writes with which pen, as far as the signed-in user's screens have learned it. */
let macData: Record<string, string> = {};
/** The same the other way round: the pens by their writers. */
export const totalStudentMacData = new Map<string, string>();

/** Absent while nobody is signed in or the pages are unknown. */
let settings: Omit<UploadSettings, 'macData'> | undefined;

function handOver() {
  if (settings) setOtherData({ ...settings, macData });
}

/** Adds writers by the addresses of their pens. */
export function setData(writers: Record<string, string>) {
  macData = { ...macData, ...writers };
  for (const [mac, id] of Object.entries(writers)) totalStudentMacData.set(id, mac);
  handOver();
}

/** What the pens hold now must neither go out under the last user's login nor count as theirs for the next. */
function forgetUser() {
  macData = {};
  totalStudentMacData.clear();
  settings = undefined;
  setOtherData({ account: '', loginUserId: '', url: '', token: '', macData, ...pageSettings({}) });
}

/** Keeps the pen module told whose writing it receives, where that goes and which pages are special. */
export function useAutoSetOtherData() {
  const { isLogin, user, student } = useLogin();
  const [token] = useStoredText(STORAGE_USER_LOGIN_TOKEN_KEY);
  const { data: pages } = useFunctionMaskPage();
  const students = useStudentsMask();
  const account = user?.id;
  const loginUserId = AppType({ xq: student?.id, xqteacher: account }) ?? '';

  useEffect(() => (account ? forgetUser : undefined), [account]);
  useEffect(() => {
    if (!token || !isLogin || !pages || !account) return;
    const url = restRoot() + AppType({ xq: addStudentStrokesPath, xqteacher: addTeacherStrokesPath });
    settings = { account, loginUserId, url, token, ...pageSettings(pages, students) };
    handOver();
    dispatch(changeIgnorePages(settings.ignorePages));
  }, [token, isLogin, pages, students, account, loginUserId]);
}
