import { postAPI } from '@/api/core/client';
import {
  queryNowMarksStorkess,
  queryOneStudentAllMarkStorkes,
  queryOwnMonitorScreenMsgs,
  queryOwnMonitorScreenMsgV2sPath,
  queryRecentlyMaskPagesPath,
  queryScreenClassStudents,
  queryScreenQbts,
  queryStudentList,
  queryStudentMonitorScreenMsgV2sPath,
} from '@/api/core/paths';
import { read, readList } from '@/api/core/read';
import { usePostQuery } from '@/api/core/usePostQuery';
import type { Named } from '@/domain/account/user';
import type { RecentPage, ScreenDomain, ScreenMember } from '@/domain/lessons/screen';
import type { QuestionBox } from '@/domain/marking/mark';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { AppType, isTeacher } from '@/platform/appType';

/** Of the reply to what is going on now, nothing outlasts its screen. */
const live = { isBackground: true, neverSaved: true, cacheTime: 0 };

export const monitorPath = () =>
  AppType({ xq: queryStudentMonitorScreenMsgV2sPath, xqteacher: queryOwnMonitorScreenMsgs });

/** The teacher's live record; for a family, that of the marking which runs in the child's class. */
export const useQueryOwnMonitorScreenMsgs = read<ScreenDomain, [onMutate?: () => void]>((onMutate) => ({
  ...live,
  path: monitorPath(),
  params: {},
  onMutate,
}));

const shortWait = 3000;

/** The teacher's record as it stands at the school right now, if that can be had soon. */
export const askMonitor = async () =>
  (await postAPI<ScreenDomain | null>(queryOwnMonitorScreenMsgs, {}, shortWait)) ?? {};

export interface MarkingClass extends Named {
  courses?: { name: string }[];
  studentCount?: number;
}

export const useQueryOwnMonitorScreenMsgV2s = read<{ organClasses?: MarkingClass[] }>({
  path: queryOwnMonitorScreenMsgV2sPath,
  params: {},
  isBackground: true,
});

export const ScreenQbtsKey = 'screen_qbts_key';

export interface ScreenQuestion {
  id: string;
  questionNumber?: string;
  showQbtContent?: string;
}

export const useQueryScreenQbts = read<{ dataList?: ScreenQuestion[] }, [lecture: ScreenDomain]>(
  ({ qbId, periodId, isQbOrQbr }) => ({
    path: queryScreenQbts,
    params: { qbId, periodId, isQbOrQbr, isQueryEs: 1 },
    key: [ScreenQbtsKey],
    isBackground: true,
    enabled: !!qbId,
  }),
);

const nobody: ScreenMember[] = [];

/** The teacher and then the students, as `list`; a family is told of nobody. */
export function useQueryScreenClassStudents(ctchClassId?: string) {
  const query = usePostQuery<{ baseReports?: ScreenMember[] }>({
    path: queryScreenClassStudents,
    params: { ctchClassId },
    isBackground: true,
    enabled: !!ctchClassId && isTeacher(),
  });
  return { ...query, list: query.data?.baseReports ?? nobody };
}

interface AnswerQuestion {
  userOrStudentId?: string;
  qbtId?: string | null;
  userType?: number;
}

interface MarkStroke {
  userType: number;
  mark?: QuestionBox & { maskPageDomain?: MaskPageDomain };
}

/** Where a member answers a question. */
export const useQueryNowMarksStorkess = read<{ markStrokes?: MarkStroke[] }, [AnswerQuestion]>((asked) => {
  const question = { ...asked, isQueryStrokes: 1 };
  return {
    path: queryNowMarksStorkess,
    params: [question],
    key: [JSON.stringify(question)],
    isBackground: true,
    enabled: !!asked.userOrStudentId && !!asked.qbtId,
  };
});

export const useQueryOneStudentAllMarkStorkes = read<
  { baseReports?: MarkStroke[] },
  [AnswerQuestion & { qbId?: string }]
>((asked) => ({
  path: queryOneStudentAllMarkStorkes,
  params: { ...asked, addSfs: 0 },
  isBackground: true,
  enabled: !!asked.userOrStudentId && !!asked.qbtId && !!asked.qbId,
}));

export const useQueryStudentList = readList<Named, [students: { id: string }[]]>((params) => ({
  path: queryStudentList,
  params,
  isBackground: true,
  enabled: params.length > 0,
}));

/** By this the school asks a class to read again what it sees. */
export const recentPagesKey = 'queryRecentlyMaskPages';

/** The pages on which somebody wrote lately, the latest first. A family is told only those of the paper on show. */
export const useQueryRecentlyMaskPages = read<
  { strokeFileDomains?: RecentPage[] },
  [userOrStudentId?: string, paperOnShow?: string]
>((userOrStudentId, paperOnShow) => ({
  ...live,
  path: queryRecentlyMaskPagesPath,
  params: { userOrStudentId },
  key: [recentPagesKey, paperOnShow],
  enabled: !!userOrStudentId,
}));
