import { userMarkCanvasDatasKey } from '@/api/core/keys';
import { followsWithin } from '@/api/core/sentLately';
import { fetchRenewed, useRenewedQuery } from '@/api/core/useRenewedQuery';
import { write } from '@/api/core/write';
import { reportPaths } from '@/api/reports/reportKeys';
import type { BoxesByPage } from '@/domain/marking/boxes';
import type { StudentWriteDetail } from '@/domain/marking/students';
import type { ModelInfo, SavedBox, UserMarkDomain } from '@/domain/marking/userMark';
import type { WorkKeys } from '@/domain/works/publishing';
import { invalidate, readChanged } from '@/store/queryClient';
import { boxesWithSaved, savedRecords } from './savedRecords';
import { workStateKeys } from './workKeys';

const marksPath = '/qbms/bbbRest/queryOneStudentQbMarks';

type StudentsQuestion = { qbId?: string; classIds: string[]; periodId?: string; qbtIds?: string[] };
export type MarksQuestion = WorkKeys & { type?: number; qbtIds?: string[]; studentId?: string; classId?: string };

/** A save builds on this answer, so no copy of it outlasts its student's time on the screen. */
const boxesRow = (params: MarksQuestion) => ({
  path: marksPath,
  params,
  isBackground: true,
  staleTime: 0,
  cacheTime: 0,
  enabled: !!params.studentId && !!params.classId,
  withSent: boxesWithSaved(params.studentId),
});

/** One student's boxes on a work with what is saved in them, also by other devices. */
export const useOneStudentQbMarks = (params: MarksQuestion, isInUse: boolean) =>
  useRenewedQuery<BoxesByPage>(boxesRow(params), 4000, isInUse);

/** An older answer, which a rest or a failure has kept from being renewed, is no ground to build on. */
const trusted = 20_000;

/** What that hook shows; read first if it is too old or there is news of a change. */
export const fetchedBoxes = async (params: MarksQuestion): Promise<BoxesByPage> =>
  (await fetchRenewed<BoxesByPage>({ ...boxesRow(params), staleTime: trusted })) ?? {};

export const useOneStudentQbMarksMut = write<MarksQuestion, BoxesByPage | null>({ path: marksPath });

/** In milliseconds; the next student's writing goes first, since a browser has but six connections. */
const pause = 1000;

/** The marks once no answer can lack what was sent: until then that hides what another device has corrected. */
function readAfterSave() {
  setTimeout(readChanged, pause, workStateKeys);
  setTimeout(invalidate, pause + followsWithin, userMarkCanvasDatasKey);
}

const saveMarks = (path: string) =>
  write<UserMarkDomain[], SavedBox[] | null>({
    path,
    loading: '正在处理',
    success: '保存成功',
    then(reply, records) {
      const answerOf = ({ markId }: UserMarkDomain) => reply?.find((saved) => saved.markId === markId);
      savedRecords.add(...records.map((record) => ({ ...record, sfsId: answerOf(record)?.sfsId })));
      readAfterSave();
    },
    failed: readAfterSave,
  });

export const useAddAndUpdateUserMarksV2 = saveMarks('/qbms/userMarkRest/addAndUpdateUserMarkV2s');
export const useAddAndUpdateUserMarks = saveMarks('/qbms/userMarkRest/addAndUpdateUserMarks');

export const updateStudentFlawSweeperModel = write<ModelInfo>({
  path: '/qbms/studentFlawSweeperRest/updateStudentFlawSweeperModel',
  loading: '正在标记典型',
  refresh: [reportPaths.byQuestion],
});

const studentsRow = {
  path: '/qbms/userMarkRest/queryOrganOnePageQbWriteDetails',
  body: (given: StudentsQuestion) => ({ ...given, isQueryEs: 1 }),
};

/** Who in these classes has handed the work in, and whose is marked. */
export const useWorkOrganOnePageQbWriteDetailsMut = write<StudentsQuestion, StudentWriteDetail[] | null>({
  ...studentsRow,
  loading: '正在处理',
});

/** The same after a save, whose toast is to stay. */
export const reloadWriteDetails = write<StudentsQuestion, StudentWriteDetail[] | null>({
  ...studentsRow,
  isBackground: true,
});
