export interface HomeworkParams {
  ScreeningExercises: { type: number };
}
