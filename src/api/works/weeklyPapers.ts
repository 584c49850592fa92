import { RecentlyWorkKey, WrongExamKey } from '@/api/core/keys';
import {
  changeUserWeeklyQbrToQbrPath,
  queryAndAddOwnUserWeeklyQbrsPath,
  teacherForceClassUserWeeklyQbrPath,
} from '@/api/core/paths';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import { showMadePaper } from '@/api/papers/wrongPapers';
import type { Named } from '@/domain/account/user';
import type { PaperDocument } from '@/domain/works/paperDocument';

export const UserWeeklyQbrsKey = 'queryAndAddOwnUserWeeklyQbrs';

/** A week's wrong questions of one subject, to be printed and done again. */
export interface WeeklyWrongPaper {
  id: string;
  week: number;
  subjectId: string;
  subjectDomain?: Named;
  /** 1: the paper has not been made yet. */
  isGenerate: number;
}

export const useQueryAndAddOwnUserWeeklyQbrs = read<WeeklyWrongPaper[]>({
  path: queryAndAddOwnUserWeeklyQbrsPath,
  isList: true,
  params: {},
  key: [UserWeeklyQbrsKey],
  isBackground: true,
});

/** Makes the paper; `outFuseSet` says what stands on it and how its pages are laid out. */
export const useChangeUserWeeklyQbrToQbrMutation = write<{ id: string; outFuseSet: string }, PaperDocument>({
  path: changeUserWeeklyQbrToQbrPath,
  loading: '正在处理',
  success: '出卷成功',
  refresh: [UserWeeklyQbrsKey, RecentlyWorkKey, WrongExamKey],
  closes: true,
  moves: showMadePaper,
});

/** Gives a class its weekly papers. */
export const useTeacherForceClassUserWeeklyQbrMutation = write<{ classId: string }>({
  path: teacherForceClassUserWeeklyQbrPath,
  loading: '正在处理',
  success: '推送成功',
  refresh: [UserWeeklyQbrsKey],
});
