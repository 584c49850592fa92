import { userMarkCanvasDatasKey } from '@/api/core/keys';
import { read } from '@/api/core/read';
import { write } from '@/api/core/write';
import type { MarksByPage, ModelInfo, StudentWorkState, UserMarkDomain } from '@/domain/marking/userMark';
import type { WorkKeys } from '@/domain/works/publishing';

export const oneStudentQbMarks = 'queryOneStudentQbMarks';
const marksPath = `/qbms/bbbRest/${oneStudentQbMarks}`;

type MarksQuestion = WorkKeys & { type?: number; qbtIds?: string[]; studentId?: string; classId?: string };

/** One student's marks on a work, or on its questions `qbtIds`. */
export const useOneStudentQbMarks = read<MarksByPage, [MarksQuestion]>((params) => ({
  path: marksPath,
  params,
  isBackground: true,
  staleTime: 0,
  enabled: !!params.studentId && !!params.classId,
}));

export const useOneStudentQbMarksMut = write<MarksQuestion, MarksByPage | null>({ path: marksPath });

/** The reply pairs each box with the record of the answer in it. */
const saveMarks = (path: string) =>
  write<UserMarkDomain[], { markId: string; sfsId: string }[] | null>({
    path,
    loading: '正在处理',
    success: '保存成功',
    refresh: [oneStudentQbMarks, userMarkCanvasDatasKey],
    refreshAfter: 1000,
  });

export const useAddAndUpdateUserMarksV2 = saveMarks('/qbms/userMarkRest/addAndUpdateUserMarkV2s');
export const useAddAndUpdateUserMarks = saveMarks('/qbms/userMarkRest/addAndUpdateUserMarks');

export const updateStudentFlawSweeperModel = write<ModelInfo>({
  path: '/qbms/studentFlawSweeperRest/updateStudentFlawSweeperModel',
  loading: '正在标记典型',
});

/** Who in these classes has handed the work in, and whose is marked. */
export const useWorkOrganOnePageQbWriteDetailsMut = write<
  { qbId?: string; classIds: string[]; periodId?: string; qbtIds?: string[] },
  StudentWorkState[] | null
>({
  path: '/qbms/userMarkRest/queryOrganOnePageQbWriteDetails',
  loading: '正在处理',
  body: (given) => ({ ...given, isQueryEs: 1 }),
});
