import { useAddDayVisit } from '@/api/dayVisit';
import { useInitAddOwnHandwritingClassify } from '@/api/handwriting';
import { useEditionQuery, useGradeQuery, useSubjectQuery } from '@/api/lookups';
import { useHasPenUsing } from '@/api/pens';
import { useStuAppMenus } from '../appMenus';
import { useSentry } from '../crashReporting';
import { useAutoUploadAppLog } from '../logUpload';
import { useMobileAuth } from '../login/useMobileAuth';
import { useReloadUserInfo } from '../login/useReloadUserInfo';
import { useResetMobile } from '../login/useResetMobile';
import { useCheckServiceUpgrade } from '../maintenance';
import { useQueryOwnWsIsPush } from '../pushSetting';
import { useConnectWebSocket } from '../socket';
import { useCheckUpdate } from '../updateCheck';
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
  useRefreshByServer();
  useAutoUploadAppLog();
  useJoinWaitingClass();
  useQueryOwnWsIsPush();
  useStuAppMenus();
  useClosePopups();
  useReadWhenOnline();
}
