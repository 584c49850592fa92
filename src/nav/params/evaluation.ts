export interface EvaluationParams {
  Comprehensive: { student: { id?: string; name?: string; classId?: string; sex?: number } };
  StudentList: { isFromSmart?: boolean };
}
