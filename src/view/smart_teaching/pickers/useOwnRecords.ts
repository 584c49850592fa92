import { useOwnOpenCourseDetailsV3 } from '@/api/research/records';
import { useLoginUserInfo } from '@/store/loginState';

/** The user's records of one kind, as the pickers list them. */
export const useOwnRecords = (type: number) => useOwnOpenCourseDetailsV3({ type, userId: useLoginUserInfo()?.id });
