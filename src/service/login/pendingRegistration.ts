import { useQueryUserInfoMutation } from '@/api/loginRecords';
import { setSubjectGradeClassPath } from '@/api/paths';
import { write } from '@/api/write';
import type { TeacherRegisterParams } from '@/domain/registration';
import { popToTop } from '@/nav/navigation';
import { readRecord, storage } from '@/platform/storage';
import { getLoginStatus } from '@/store/loginState';

/** Followed by the mobile number that registered: what was chosen there belongs to that account alone. */
const pendingKey = 'storage_register_params_key_';

/** Choices that wait for their account's next login, also over a restart, until the server has taken them. */
export const keepRegistration = (mobile: string, params: TeacherRegisterParams) =>
  storage.set(pendingKey + mobile, JSON.stringify(params));

const storeChoices = write<TeacherRegisterParams>({
  path: setSubjectGradeClassPath,
  then: () => useQueryUserInfoMutation.start(),
});

export async function sendPendingRegistration() {
  const mobile = getLoginStatus().user?.mobile;
  const params = mobile && readRecord<TeacherRegisterParams>(pendingKey + mobile);
  if (!params) return;
  await storeChoices.send(params);
  storage.delete(pendingKey + mobile);
}
