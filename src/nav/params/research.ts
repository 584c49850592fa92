import type { BTHwDetail, KbSetTask, UserOcFavorite, UserOcSum } from '@/domain/research/management';
import type { OcTypeOrgan, OpenCourse, RecordPage } from '@/domain/research/openCourse';
import type { FunItem, RecordView } from '@/domain/research/tags';

export interface ResearchParams {
  /** `data`: the pages so far. `isFromHigh`: nothing can be changed or shared. */
  ChapterDetail: { item: OpenCourse; data: RecordPage[]; userOrStudentId?: string; isFromHigh?: boolean };
  NoteBookList: { initIndex: number; tabData: OcTypeOrgan[] };
  CleanStrokerPage: { item: BTHwDetail; userOrStudentId: string; currentIndex?: number };
  PublicClass: UserOcSum & { type: number; name: string };
  CheckEvaluation: { item: OpenCourse };
  /** `type`, `courseList` and `courseIndex`: of the list of a teacher's records that it was opened from. */
  EvaluationStrokes: {
    item: OpenCourse;
    data: RecordPage[];
    type?: number;
    courseList?: OpenCourse[];
    courseIndex?: number;
  };
  FavoriteListSet: { type: number; oldData: UserOcSum[]; favoriteData: UserOcFavorite[] };
  TeacherSet: { item: KbSetTask };
  CleanTask: { progressKey: string; item: BTHwDetail };
  SinglBookList: { type: number; ids: string[] };
  HighQualityBookList: { type: number };
  AllOpenCourseList: { type: number };
  WorkRelatedList: { item: OpenCourse; funItem: FunItem; isFromHigh?: boolean };
  ATtachFileList: { item: OpenCourse; funItem: FunItem } & Omit<RecordView, 'isManagement'>;
  ViewCommentManager: { item: OpenCourse; isFromOpen?: boolean };
}
