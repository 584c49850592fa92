/*
 * Reads the appraisals of a course and saves one. Two of the reads spread `unkept`, so their
 * answers are neither reused nor stored; the list of all appraisers sets `staleTime` and
 * `neverSaved` but leaves `cacheTime` alone. Each read stays off until an id that it needs is
 * there.
 */
import { queryOpenCourseDetailV3sPath } from '@/api/core/paths';
import { read, readRows } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { Appraisal, AppraisalSave } from '@/domain/research/appraisal';

const service = '/qbms/userScoreItemRest';

/** What is edited must be the answer of this opening. */
const unkept = { staleTime: 0, cacheTime: 0, neverSaved: true };

/**
 * The ids are optional because a hook is called at each render, even before they are known;
 * `enabled` then decides whether the question is sent.
 */
interface Question {
  openCourseId?: string;
  classify: number;
  organId?: string;
}

/** One appraiser's result. */
export const useOneOcUserScoreItemDetails = read<Appraisal, [Question & { appraiserId?: string }]>((params) => ({
  path: `${service}/queryOneOcUserScoreItemDetails`,
  params,
  key: [`${params.openCourseId}${params.appraiserId}`],
  enabled: !!params.appraiserId,
  ...unkept,
}));

/** The results of all appraisers. */
export const useOneOcUsersScoreItemDetails = readRows<Appraisal, [Question]>((params) => ({
  path: `${service}/queryOneOcUsersScoreItemDetails`,
  params,
  isBackground: true,
  staleTime: 0,
  neverSaved: true,
  enabled: !!params.openCourseId,
}));

/** The table of an observed course, with what the user has saved. */
export const useOwnToTeacherScoreItemDetails = read<
  Appraisal,
  [Question & { publicOpenCourseId?: string }, enabled?: boolean]
>((params, enabled = true) => ({
  path: `${service}/queryOwnToTeacherScoreItemDetailV3s`,
  params,
  isBackground: true,
  enabled: enabled && !!params.openCourseId && !!params.publicOpenCourseId,
  ...unkept,
}));

/**
 * Refreshes the course records, not the reads above. Those have a `staleTime` of 0, so their
 * answers count as out of date at once.
 */
export const addAndUpdateUserScoreMutation = write<AppraisalSave>({
  path: `${service}/addAndUpdateUserScoreItemV3s`,
  loading: '正在处理',
  refresh: [queryOpenCourseDetailV3sPath],
});
