import { useQueryUserInfoMutation } from '@/api/account/loginRecords';
import { setSubjectGradeClassPath } from '@/api/core/paths';
import { write } from '@/api/core/write';
import { storageRegisterParamsKey } from '@/config/storageKeys';
import type { TeacherRegisterParams } from '@/domain/account/registration';
import { readRecord, storage } from '@/platform/storage/storage';
import { getLoginStatus } from '@/store/loginState';

/** Keeps the choices of a registration until the server has taken them, also over a restart. */
export const keepRegistration = (mobile: string, params: TeacherRegisterParams) =>
  storage.set(storageRegisterParamsKey + mobile, JSON.stringify(params));

const useStoreChoicesMutation = write<{ mobile: string; params: TeacherRegisterParams }>({
  path: setSubjectGradeClassPath,
  isBackground: true,
  body: ({ params }) => params,
  then: (_, { mobile }) => {
    storage.delete(storageRegisterParamsKey + mobile);
    useQueryUserInfoMutation.start();
  },
});

/** Sends what the signed-in user chose while registering, if it still waits. */
export function sendRegistration() {
  const mobile = getLoginStatus().user?.mobile;
  const params = mobile && readRecord<TeacherRegisterParams>(storageRegisterParamsKey + mobile);
  if (params) useStoreChoicesMutation.start({ mobile, params });
}
