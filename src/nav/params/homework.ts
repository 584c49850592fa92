/*
 * Types what the exercise screening and the work count are opened with.
 */
import type { WorkKeys } from '@/domain/works/publishing';
import type { PaperKind } from '@/domain/works/screening';

export interface HomeworkParams {
  ScreeningExercises: { type: PaperKind };
  WorkCount: { name: string; classId?: string; item: WorkKeys };
}
