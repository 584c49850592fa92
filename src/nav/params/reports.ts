export interface ReportsParams {
  ClassReport: { name: string; isQbOrQbr: number; qbId?: string; periodId?: string | null; classId?: string };
}
