import type { WorkKeys } from '@/domain/works/publishing';

export interface HomeworkParams {
  ScreeningExercises: { type: number };
  WorkCount: { name: string; classId?: string; item: WorkKeys };
}
