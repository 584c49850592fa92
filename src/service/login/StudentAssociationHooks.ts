/*
 * Links a child to the parent who is signed in, in three steps: a code is sent to the other
 * parent's number, number and code together fetch the children, and the chosen one is linked by
 * its id. The second step opens the list to choose from. The last one starts the check of the
 * student's login, and success is told only from that check's callback, which also closes the
 * screens.
 */
import type { ReplyEnvelope } from '@/api/envelope';
import { handlerError } from '@/api/handlerError';
import {
  appId,
  queryStudentsByMobilePath,
  relevanceOtherStudentSmsCodePath,
  xqUserReferenceStudentPath,
} from '@/api/paths';
import { write } from '@/api/write';
import type { StudentRecord } from '@/domain/user';
import { dismissAll, navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { user_student_list_key } from '@/store/ownLists';
import { useCheckAutoLoginStudentMutation } from './login';
import type { SmsCodeRequest } from './smsCodes';

/** A parent takes another parent's child on, proven by a code to that parent's number. */
export const useRelevanceOtherStudentSmsCodeMutation = write<SmsCodeRequest>({
  path: relevanceOtherStudentSmsCodePath,
  loading: '正在处理',
  success: '验证码已发送!',
  body: (given) => ({ ...given, appId }),
});

export const useQueryStudentsByMobileMutation = write<{ mobile: string; code: string }, StudentRecord[] | null>({
  path: queryStudentsByMobilePath,
  loading: '正在处理',
  // The reply may hold null instead of a list; the screen gets an empty list then.
  then: (data) => navigate('AssociatedStudentList', { data: data ?? [] }),
});

/** Too many children, or one of the same name: one of them has to go first. */
async function offerDeletion(refusal: ReplyEnvelope) {
  // The question shows the server's reason, so a refusal without one goes to the general error
  // handling.
  if (!refusal.errMsg) return handlerError(refusal);
  if (await confirm({ title: `关联失败\n${refusal.errMsg}`, submitTitle: '去删除' }))
    navigate('ChooseStudentDelete', { isDelete: true });
}

function tellAssociated() {
  Toast.success('关联成功');
  dismissAll();
}

export const useXqUserReferenceStudentMutation = write<{ studentId: string }>({
  path: xqUserReferenceStudentPath,
  loading: '正在处理',
  refresh: [user_student_list_key],
  // Linking alone reports nothing to the user; `tellAssociated` is handed on for the check to
  // call.
  then: () => useCheckAutoLoginStudentMutation.start({ createSuccessCallback: tellAssociated }),
  refused: { 223009: offerDeletion, 230003: offerDeletion },
});
