import { queryPeriodToJobClassReportPath, queryQuestionRegroupToJobClassReportPath } from '@/api/core/paths';
import { read } from '@/api/core/read';
import type { ScoreStatistics } from '@/domain/reports/scoreBands';

interface BandedWork {
  /** Of a period: its teaching aid's. */
  questionRegroupId?: string;
  periodId?: string | null;
}

/** Without `ctchClassIds` a family gets its child's class; null asks for all of a teacher's. */
export const scoreBands = ({ questionRegroupId, periodId }: BandedWork, ctchClassIds?: string[] | null) => ({
  path: periodId ? queryPeriodToJobClassReportPath : queryQuestionRegroupToJobClassReportPath,
  params: { questionRegroupId, ctchClassIds, periodId: periodId || undefined, qbId: questionRegroupId },
  isBackground: true,
});

/** For a teacher's report on a class (`ClassReport`): how many reached which score. */
export const useQuestionRegroupToJobClassReport = read<
  ScoreStatistics,
  [BandedWork & { ctchClassId?: string }, enabled?: boolean]
>(({ ctchClassId, ...work }, enabled) => ({ ...scoreBands(work, ctchClassId ? [ctchClassId] : null), enabled }));

/** The same for the learning report, which waits for a work and a class. */
export const useClassReport = read<ScoreStatistics, [BandedWork & { ctchClassId?: string[] }]>(
  ({ ctchClassId, ...work }) => ({
    ...scoreBands(work, ctchClassId ?? null),
    enabled: !!work.questionRegroupId && !!ctchClassId?.length,
  }),
);
