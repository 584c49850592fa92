import { OpenCourseKey } from '@/api/core/keys';
import {
  addUserOcPraisePath,
  deleteUserOcPraisePath,
  queryOpenCourseDetailV3sPath,
  updateOpenCourseV3Path,
} from '@/api/core/paths';
import { readPages, readRows } from '@/api/core/read';
import { write, type WriteRow } from '@/api/core/write';
import type { OcTypeOrgan, OpenCourse } from '@/domain/research/openCourse';
import type { DayRange } from '@/domain/time/dayRange';

/** The kinds of record of the school in use, or of these schools. */
export const useOwnOcTypeOrgans = readRows<OcTypeOrgan, [params?: { organIds?: string[] }]>((params = {}) => ({
  path: 'qbms/ocTypeOrganRest/queryOwnOcTypeOrgans',
  params,
  isBackground: true,
}));

export interface RecordFilter extends DayRange {
  type?: number;
  userId?: string;
  /** 0: the user's own records. */
  isOwnQuery?: number;
  chapterKnowledgeId?: string;
  /** 0: quality records. */
  isShare?: number;
  queryAppends?: string[];
  organId?: string;
  organIds?: string[];
  subjectId?: string;
  gradeId?: string;
  isListenOutOc?: number;
  ids?: string[];
  notIds?: string[];
  beginStartTime?: number;
  endStartTime?: number;
  /** The observations of this course. */
  openCourseId?: string;
}

const path = queryOpenCourseDetailV3sPath;

/** The user's records, or those of some `ids`. */
export const useOwnOpenCourseDetailsV3 = readPages<OpenCourse, [filter: RecordFilter]>((params) => ({
  path,
  params,
  key: [OpenCourseKey],
}));

/** Records across teachers, read anew whenever they are shown. */
export const useOwnOpenCourseDetailsV4 = readPages<OpenCourse, [filter: RecordFilter, enabled?: boolean]>(
  (params, enabled) => ({ path, params, key: ['useHighQualityList'], staleTime: 0, enabled }),
);

/** For managers, whole: a teacher's records, or the observations of a course. */
export const useQueryOpenCourseDetailV3s = readRows<OpenCourse, [filter: RecordFilter]>((params) => ({
  path,
  params,
  isBackground: true,
  staleTime: 0,
}));

export const useOpenCourseDetailsV3Mutation = write<RecordFilter, OpenCourse[] | null>({ path, loading: '正在加载' });

/** All lists of records: the managers' and the quality ones, too. */
const refresh = [path];

const update: WriteRow<Partial<OpenCourse> & { id: string }, unknown> = {
  path: updateOpenCourseV3Path,
  refresh,
};
/** Takes only the fields to change. */
export const updateOpenCourseV3 = write(update);
/** The same from a form, which waits for it. */
export const saveOpenCourse = write({ ...update, loading: '正在处理' });

/** Fails when the lecturer can't have that period of the day. */
export const checkDateNumOpenCourseMutation = write<{ userId: string; startTime: number; dateNum: number }>({
  path: '/qbms/openCourseRest/checkDateNumOpenCourse',
  loading: '正在校验',
  refresh,
});

export const useDeleteOpenCoursesMutation = write<{ id: string }[]>({
  path: '/qbms/openCourseRest/deleteOpenCourses',
  loading: '正在删除',
  refresh,
});

const praise = (to: string) => write<{ ocId: string; userId: string }>({ path: to, loading: '正在处理', refresh });
export const addUserOcPraiseMutation = praise(addUserOcPraisePath);
export const deleteUserOcPraiseMutation = praise(deleteUserOcPraisePath);
