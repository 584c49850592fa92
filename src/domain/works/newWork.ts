/** What an own work is created with. */
export interface NewWork {
  name?: string;
  qrType?: number;
  subjectId?: string;
  gradeId?: string;
  chapterKnowledgeId?: string;
}
