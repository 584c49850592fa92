/*
 * Types the parameters of the student routes for works and the wrong book; the three work routes
 * share one shape, which `StuPenStrokes` takes without `submitEnable`.
 */
import type { Work } from '@/domain/works/work';

/** A work as its card hands it on. */
interface StudentsWork extends Pick<Work, 'qbrClassSet'> {
  title?: string;
  qbId?: string;
  periodId?: string | null;
  checkStatus: number;
  commitStatus: number;
  isPublish: number;
  submitEnable: boolean;
}

export interface StudentParams {
  SubmitWork: StudentsWork;
  StuWorkReport: StudentsWork;
  StuPenStrokes: Omit<StudentsWork, 'submitEnable'>;
  WrongBook: { index?: number };
}
