/*
 * Gathers the hooks for the app's background work in one component, where they live as long as it
 * stays mounted. They are called for their effects alone; no result is used here. React needs the
 * same hooks in the same order at each render, so none of them may be put behind a condition.
 * Effects of one component run in the order of their declaration, so moving a line can change what
 * starts first.
 */
import { useInitAddOwnHandwritingClassify } from '@/api/notebooks/handwriting';
import { useHasPenUsing } from '@/api/pens/pens';
import { useAddDayVisit } from '@/api/shell/dayVisit';
import { useEditionQuery, useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';
import { useStuAppMenus } from '@/service/appMenus';
import { useMobileAuth } from '@/service/login/useMobileAuth';
import { useReloadUserInfo } from '@/service/login/useReloadUserInfo';
import { useResetMobile } from '@/service/login/useResetMobile';
import { useSentry } from '@/service/logs/crashReporting';
import { useAutoUploadAppLog } from '@/service/logs/logUpload';
import { useCheckServiceUpgrade } from '@/service/notices/maintenance';
import { useCheckUpdate } from '@/service/notices/updateCheck';
import { useQueryOwnWsIsPush } from '@/service/pushSetting';
import { useConnectWebSocket } from '@/service/socket';
import { useAlertRealName } from './useAlertRealName';
import { useClosePopups } from './useClosePopups';
import { useJoinWaitingClass } from './useJoinWaitingClass';
import { useKeepAwake } from './useKeepAwake';
import { useReadWhenOnline } from './useReadWhenOnline';
import { useRefreshByServer } from './useRefreshByServer';
import { useShowPrivacyNotice } from './useShowPrivacyNotice';

/** Everything that the app does by itself from its start on, in this order. */
export function useInitApp() {
  useCheckServiceUpgrade();
  useCheckUpdate(false);
  useReloadUserInfo();
  useAddDayVisit();
  useGradeQuery(1);
  useSubjectQuery();
  useEditionQuery();
  useAlertRealName();
  useHasPenUsing(true, true);
  useInitAddOwnHandwritingClassify();
  useResetMobile();
  useShowPrivacyNotice();
  useConnectWebSocket();
  useMobileAuth();
  useKeepAwake();
  useSentry();
  // This listens on the socket and, when it opens again after having been closed, has old data
  // read again.
  useRefreshByServer();
  useAutoUploadAppLog();
  useJoinWaitingClass();
  useQueryOwnWsIsPush();
  useStuAppMenus();
  useClosePopups();
  useReadWhenOnline();
}
