export interface NotebooksParams {
  /** `index`: teaching aids, homework, exams or handouts. */
  SystemBookList: { name: string; index: number; subjectId?: string };
  BookList: { title: string; hwcId: string; hideMenu?: boolean };
  SyncStudentDetail: { title: string; id: string };
  /** `hwcId`: the `id` of the student's folder. */
  StudentBookList: { title: string; hwcId?: string; userOrStudentId: string; ctchClassId?: string };
  /** `studentId`: a teacher looks at that student's notebook. */
  BookDetail: {
    id: string;
    title?: string;
    qbId: string;
    isFavorite: number;
    studentId?: string;
    ctchClassId?: string;
  };
  CleanRecord: { title: string; qbId: string; isQbOrQbr?: number };
  HistoryDetail: { id: string; title: string; qbId: string };
}
