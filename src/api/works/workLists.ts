import { useTeacherAllClass } from '@/api/classes/classes';
import { postAPI } from '@/api/core/client';
import { listOf } from '@/api/core/listOf';
import { queryOwnQuestionRegroupsPath, queryOwnUserPeriodQbsV2Path, queryOwnUserQbsV2Path } from '@/api/core/paths';
import { read, readPages } from '@/api/core/read';
import { write } from '@/api/core/write';
import { UserType } from '@/domain/account/user';
import type { TeachingAid, Work } from '@/domain/works/work';
import { period_list_data_key } from './workKeys';

interface Filter {
  /** Absent: all classes. */
  classId?: string | null;
  /** 0: only what pens can write on. */
  isPenWrite?: 0;
}
type WorkFilter = Filter & { qrType?: number; subjectId?: string | null };
export type AidFilter = Filter & { subjectId?: string | null; isQueryOwnAll?: number; type?: number };

const isForPens = ({ isPenWrite }: Filter) => isPenWrite === 0;

/** The lists for pens are read anew when the teacher has more or fewer classes. */
function useClassCount(filter: Filter) {
  const count = useTeacherAllClass(isForPens(filter))?.length;
  return isForPens(filter) ? count : undefined;
}

const useWorks = readPages<Work, [WorkFilter, classCount?: number]>((filter, classCount) => ({
  path: queryOwnQuestionRegroupsPath,
  params: {
    makeUserType: UserType.teacher,
    ...filter,
    ...(isForPens(filter) ? { isCard: 1 } : { isCardTemplate: 1, isQueryEs: 1 }),
  },
  key: [classCount],
}));

/** Homework, exams and handouts; `qrType` 1, 2 or 3 takes one kind. */
export const useWorkListData = (filter: WorkFilter = {}) => useWorks(filter, useClassCount(filter));

/** The work that was made last, if there is one. */
export const newestOwnWork = write<void, Work | undefined>({
  path: queryOwnQuestionRegroupsPath,
  post: async () => {
    const newest = { makeUserType: UserType.teacher, isCardTemplate: 1, pageNumber: 1, pageSize: 1 };
    return listOf<Work>(await postAPI(queryOwnQuestionRegroupsPath, newest))[0];
  },
});

const useAids = read<TeachingAid[], [AidFilter, classCount?: number]>((filter, classCount) => ({
  path: queryOwnUserQbsV2Path,
  isList: true,
  params: filter,
  key: [classCount],
  isBackground: true,
}));

export const useQueryOwnUserQbsV2 = (filter: AidFilter) => useAids(filter, useClassCount(filter));

/** The periods of a teaching aid, as the first entry's `userPeriodDomains`. */
export const useWorkUserPeriodQbs = read<{ userPeriodDomains?: Work[] }[], [Filter & { questionBankId?: string }]>(
  (filter) => ({
    path: queryOwnUserPeriodQbsV2Path,
    isList: true,
    params: isForPens(filter) ? filter : { ...filter, isQueryEs: 1 },
    key: [period_list_data_key],
    isBackground: true,
    enabled: !!filter.questionBankId,
  }),
);
