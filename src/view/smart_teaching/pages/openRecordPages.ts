import { useOneUserOcMaskPagesMutation } from '@/api/research/recordPages';
import { pagesOfRows, type OpenCourse, type RecordPage } from '@/domain/research/openCourse';
import { navigate } from '@/nav/navigation';

/** Reads the record's pages, and opens a screen with them if the user is still where she asked. */
export const withRecordPages = (item: OpenCourse, open: (pages: RecordPage[]) => void) =>
  useOneUserOcMaskPagesMutation.start(
    { openCourseId: item.id, userOrStudentId: item.userId },
    { opens: (rows) => open(pagesOfRows(item, rows)) },
  );

export const openRecordPages = (item: OpenCourse, isFromHigh?: boolean) =>
  withRecordPages(item, (data) =>
    navigate('ChapterDetail', { item, data, userOrStudentId: item.userDomain?.id, isFromHigh }),
  );
