import type { BTHwDetail } from '@/domain/research/management';
import type { OcTypeOrgan, OpenCourse } from '@/domain/research/openCourse';
import type { FunItem, RecordView } from '@/domain/research/tags';

export interface ResearchParams {
  /** `isFromHigh`: nothing can be changed or shared. */
  ChapterDetail: { item: OpenCourse; userOrStudentId?: string; isFromHigh?: boolean };
  NoteBookList: { initIndex: number; tabData: OcTypeOrgan[] };
  CleanTask: { progressKey: string; item: BTHwDetail };
  SinglBookList: { type: number; ids: string[] };
  HighQualityBookList: { type: number };
  AllOpenCourseList: { type: number };
  WorkRelatedList: { item: OpenCourse; funItem: FunItem; isFromHigh?: boolean };
  ATtachFileList: { item: OpenCourse; funItem: FunItem } & Omit<RecordView, 'isManagement'>;
  ViewCommentManager: { item: OpenCourse; isFromOpen?: boolean };
}
