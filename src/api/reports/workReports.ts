/*
 * Reads the two reports on one work, by student and by question, with a body that both get from
 * `bodyOf`. The one by student waits for a class; the other leaves that to its caller.
 */
import { read } from '@/api/core/read';
import type { QuestionReportRow, StudentsReport } from '@/domain/reports/workReports';
import { reportPaths } from './reportKeys';

interface WorkOfClass {
  /** Of a period: its teaching aid's. */
  questionBankId?: string;
  ctchClassId?: string;
  periodId?: string | null;
}

/**
 * Class 'c1' goes out as ['c1'], no class as null. A null or empty `periodId` becomes undefined.
 */
const bodyOf = ({ questionBankId, ctchClassId, periodId }: WorkOfClass) => ({
  questionBankId,
  ctchClassIds: ctchClassId ? [ctchClassId] : null,
  periodId: periodId || undefined,
});

export const useOneQbStudentsReport = read<StudentsReport, [WorkOfClass]>((work) => ({
  path: reportPaths.byStudent,
  params: bodyOf(work),
  isBackground: true,
  enabled: !!work.ctchClassId,
}));

/** Without a class: of all that have the work. */
export const useOneQbQbtsReport = read<
  { detailList?: QuestionReportRow[] },
  [WorkOfClass & { queryAppends?: string[] }, enabled?: boolean]
>((work, enabled) => ({
  path: reportPaths.byQuestion,
  params: { ...bodyOf(work), queryAppends: work.queryAppends },
  isBackground: true,
  enabled,
}));
