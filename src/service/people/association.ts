import { shortTimeout } from '@/api/core/client';
import type { ReplyEnvelope } from '@/api/core/envelope';
import { networkText } from '@/api/core/handlerError';
import {
  appId,
  queryStudentsByMobilePath,
  relevanceOtherStudentSmsCodePath,
  xqUserReferenceStudentPath,
} from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { PtvDomain } from '@/domain/account/captcha';
import type { StudentRecord } from '@/domain/account/user';
import { dismissAll, navigate } from '@/nav/navigation';
import type { Origin } from '@/nav/origin';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { useCheckAutoLoginStudentMutation } from '@/service/login/login';
import { getLoginStatus } from '@/store/loginState';
import { user_student_list_key } from '@/store/ownLists';
import { leaveAddStudent } from './leaveAddStudent';

const loading = '正在处理';

/** Sends the other parent a code, with which they agree that their children are found. */
export const useRelevanceOtherStudentSmsCodeMutation = write<{ mobile: string; ptvDomain?: PtvDomain }>({
  path: relevanceOtherStudentSmsCodePath,
  timeout: shortTimeout,
  loading,
  success: '验证码已发送!',
  body: (given) => ({ ...given, appId }),
});

export const useQueryStudentsByMobileMutation = write<{ mobile: string; code: string }, StudentRecord[] | null>({
  path: queryStudentsByMobilePath,
  loading,
  moves: (data) => navigate('AssociatedStudentList', { data }),
});

/** The parent has too many children, or one of that name. */
async function offerDeletion(refusal: ReplyEnvelope, _: unknown, from: Origin) {
  if (!refusal.errMsg || !from.isOnTop()) Toast.error(refusal.errMsg || networkText);
  else if (await confirm({ title: `关联失败\n${refusal.errMsg}`, submitTitle: '去删除' }))
    navigate('ChooseStudentDelete', { isDelete: true });
}

function showAssociated(from: Origin) {
  Toast.success('关联成功');
  if (getLoginStatus().isLogin && from.isOnTop()) dismissAll();
  // In the middle of a login the parent goes on with the list of children.
  else leaveAddStudent(from);
}

/** Puts another parent's child into the user's care, too. */
export const useXqUserReferenceStudentMutation = write<{ studentId: string }>({
  path: xqUserReferenceStudentPath,
  loading,
  refresh: [user_student_list_key],
  then: (_, { studentId }, from) =>
    useCheckAutoLoginStudentMutation.send({ studentId, createSuccessCallback: showAssociated }, { from }),
  refused: { 223009: offerDeletion, 230003: offerDeletion },
});
