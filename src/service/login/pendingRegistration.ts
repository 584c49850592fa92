import { useQueryUserInfoMutation } from '@/api/account/loginRecords';
import { setSubjectGradeClassPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

/** Followed by the mobile number that registered: what was chosen there belongs to that account alone. */
const pendingKey = 'storage_register_params_key_';

/** Keeps the choices of a registration until the server has taken them, also over a restart. */
export const keepRegistration = (mobile: string, params: TeacherRegisterParams) =>
  storage.set(pendingKey + mobile, JSON.stringify(params));

const useStoreChoicesMutation = write<{ mobile: string; params: TeacherRegisterParams }>({
  path: setSubjectGradeClassPath,
  body: ({ params }) => params,
  then: (_, { mobile }) => {
    storage.delete(pendingKey + mobile);
    useQueryUserInfoMutation.start();
  },
});

/** Sends what the signed-in user chose while registering, if it still waits. */
export function sendRegistration() {
  const mobile = getLoginStatus().user?.mobile;
  const params = mobile && readRecord<TeacherRegisterParams>(pendingKey + mobile);
  if (params) useStoreChoicesMutation.start({ mobile, params });
}
