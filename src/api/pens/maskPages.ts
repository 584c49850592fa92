import { userMarkCanvasDatasKey } from '@/api/core/keys';
import { queryOwnQbMaskPagesPath, queryUserMarkCanvasDatasPath } from '@/api/core/paths';
import { read, readList } from '@/api/core/read';
import { write } from '@/api/core/write';
import { marksWithSaved } from '@/api/works/savedRecords';
import type { SavedMark } from '@/domain/marking/savedMark';
import type { WorkPages } from '@/domain/pens/maskPage';
import { interceptClearPointData } from '@/pen/interceptClearPointData';

interface PagesQuestion {
  qbId?: string;
  /** A period of a teaching aid. */
  periodId?: string | null;
  /** Whose pages and writing; none: the signed-in child's. */
  studentId?: string;
  classId?: string;
}
interface PagesOptions {
  /** For marking: nothing is read until student and class are known, and `clearAll` says what this device drops. */
  marking?: { clearAll: boolean };
  /** Gets each answer before the screen does. */
  onResult?: (pages: WorkPages) => void;
  onLoading?: (isLoading: boolean) => void;
}

/** So much longer a loading sign stands, not to flash. */
const signLingers = 300;

/** The printed pages of a work, once this device has dropped what the school may have changed on them. */
export const useOwnQbMaskPages = read<WorkPages, [question: PagesQuestion, options?: PagesOptions]>(
  ({ qbId, periodId, studentId, classId }, { marking, onResult, onLoading } = {}) => {
    const end = () => void setTimeout(() => onLoading?.(false), signLingers);
    return {
      path: queryOwnQbMaskPagesPath,
      params: { classId, qbId, periodId, isQbOrQbr: periodId ? 1 : 2, studentId },
      isBackground: true,
      enabled: marking ? !!studentId && !!classId : !!qbId,
      onMutate: () => onLoading?.(true),
      interceptRequest: (pages) =>
        interceptClearPointData(studentId, pages, marking?.clearAll ?? pages?.isPublish === 0),
      onResult,
      onSuccess: end,
      onError: end,
    };
  },
);

export const useOwnQbMaskPagesMutation = write<
  Pick<PagesQuestion, 'qbId' | 'periodId' | 'studentId'> & { isQbOrQbr: number },
  WorkPages
>({ path: queryOwnQbMaskPagesPath });

const queryOneQbtMaskPagesPath = '/qbms/bbbRest/queryOneQbtMaskPages';

/** The pages on which one question stands, for one student. */
export const useOneQbMaskPages = read<WorkPages, [qbtId?: string, studentId?: string, periodId?: string]>(
  (qbtId, studentId, periodId) => ({
    path: queryOneQbtMaskPagesPath,
    params: { qbtId, studentId, periodId },
    key: [qbtId],
    isBackground: true,
    staleTime: 0,
    enabled: !!qbtId && !!studentId,
  }),
);

export const useOneQbMaskPagesMut = write<
  { qbtId: string; classId?: string; studentId?: string; periodId?: string },
  WorkPages | null
>({ path: queryOneQbtMaskPagesPath });

/** The marks that a writer got on a page. */
export const useQueryUserMarkCanvasDatas = readList<
  SavedMark,
  [pageId: number, paperType: string, userOrStudentId: string, qbId?: string]
>((pageId, paperType, userOrStudentId, qbId) => ({
  path: queryUserMarkCanvasDatasPath,
  params: { pageId, paperType, userOrStudentId, qbId },
  key: [userMarkCanvasDatasKey],
  isBackground: true,
  enabled: pageId > 0 && !!userOrStudentId,
  withSent: marksWithSaved({ pageId, paperType, userOrStudentId }),
}));
