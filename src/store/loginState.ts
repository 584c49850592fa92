import { skipToken, useQuery, type QueryKey } from '@tanstack/react-query';
import {
  QUERY_CLIENT_USER_IS_LOGIN_KEY,
  QUERY_CLIENT_USER_LOGIN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY,
  QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY,
} from '@/config/storageKeys';
import type { LoginOrgan, LoginUser, StudentRecord } from '@/domain/account/user';
import { fact, useFact } from '@/platform/fact';
import { queryClient } from './queryClient';

/** The entries of the query cache that hold who is signed in. */
export const flagKey = [QUERY_CLIENT_USER_IS_LOGIN_KEY];
export const userKey = [QUERY_CLIENT_USER_LOGIN_INFO_KEY];
export const organKey = (userId?: string) => [QUERY_CLIENT_USER_LOGIN_ORGAN_INFO_KEY, userId];
export const studentKey = (userId?: string) => [QUERY_CLIENT_USER_LOGIN_STUDENT_INFO_KEY, userId];

const read = <T>(key: QueryKey) => queryClient.getQueryData<T | null>(key) ?? undefined;

const owner = fact('');
/** Names the user, the school and the child in use. */
export const ownerNow = owner.get;
/** Draws the calling component again when another user, school or child is in use: replies are kept by their ids. */
export const useOwner = () => useFact(owner);

/** For `loginChanges` alone. */
export function setEntry(key: QueryKey, value: unknown) {
  // The cache takes undefined for "no change", so an emptied entry holds null.
  queryClient.setQueryData(key, value ?? null);
  const { user, orgin, student } = getLoginStatus();
  owner.set([user?.id, orgin?.id, student?.id].join(' '));
}

/** The login state at this moment, for code that runs outside a screen. */
export function getLoginStatus() {
  const user = read<LoginUser>(userKey);
  return {
    isLogin: read<boolean>(flagKey),
    user,
    orgin: read<LoginOrgan>(organKey(user?.id)),
    student: read<StudentRecord>(studentKey(user?.id)),
  };
}

function useEntry<T>(key: QueryKey): T | undefined {
  const { data } = useQuery<T | null>({ queryKey: key, queryFn: skipToken, staleTime: Infinity });
  return data ?? undefined;
}

export const useIsLogin = () => useEntry<boolean>(flagKey) === true;
export const useLoginUserInfo = () => useEntry<LoginUser>(userKey);
export const useLoginUserOrgan = () => useEntry<LoginOrgan>(organKey(useLoginUserInfo()?.id));
export const useLoginUserStudent = () => useEntry<StudentRecord>(studentKey(useLoginUserInfo()?.id));

export function useLogin() {
  return {
    isLogin: useIsLogin(),
    user: useLoginUserInfo(),
    organ: useLoginUserOrgan(),
    student: useLoginUserStudent(),
  };
}

export function useLoginUserGradeEditionSubject() {
  const user = useLoginUserInfo();
  const grades = user?.gradeDomains ?? [];
  const subjects = user?.subjectDomains ?? [];
  const editions = user?.editionDomains ?? [];
  return {
    grades,
    subjects,
    editions,
    firstGrade: grades.at(-1),
    firstSubject: subjects.at(-1),
    firstEdition: editions.at(-1),
  };
}
