import { queryOneQbClassBbbStudentV2sPath, queryStudentsExtendMaskPages } from '@/api/core/paths';
import { readData, readList } from '@/api/core/read';

interface WorkStudent {
  id: string;
  name: string;
  studentNum?: string | number;
}

const useReports = readData<
  { baseReports?: WorkStudent[] },
  [questionBankId?: string, ctchClassId?: string, periodId?: string]
>((questionBankId, ctchClassId, periodId) => ({
  path: queryOneQbClassBbbStudentV2sPath,
  params: { questionBankId, ctchClassId, periodId },
  isBackground: true,
  enabled: !!questionBankId && !!ctchClassId,
}));
const noStudents: WorkStudent[] = [];

/** The students of a class who have the work. */
export const useOneQbClassBbbStudents = (...work: Parameters<typeof useReports>) =>
  useReports(...work)?.baseReports ?? noStudents;

interface ExtendedPages {
  qbId?: string;
  isQbOrQbr?: number;
  classId?: string;
  classIds?: string[];
}

/** The students who have pages of their own in addition to those of the work. */
export const useQueryStudentsExtendMaskPages = readList<{ studentId: string }, [ExtendedPages]>((params) => ({
  path: queryStudentsExtendMaskPages,
  params,
  isBackground: true,
  enabled: !!params.qbId && !!(params.classId || params.classIds?.length),
}));
