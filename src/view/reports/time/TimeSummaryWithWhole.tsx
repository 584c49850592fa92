/*
 * Shows the times for the whole work, making summary and table from one query. The query stands
 * outside the `isShown` check, so its data is kept up while the other page is in front.
 */
import { useOneQbStudentsReport } from '@/api/reports/workReports';
import { workTimeSummary } from '@/domain/reports/summaries';
import { workTimeTable } from '@/domain/reports/tables';
import type { ReportPageProps } from '../pageProps';
import { useReportClass } from '../useReportClass';
import { TimePage } from './TimePage';

export function TimeSummaryWithWhole({ work, isShown }: ReportPageProps) {
  const { ctchClassId } = useReportClass(work);
  const query = useOneQbStudentsReport({ questionBankId: work.qbId, ctchClassId, periodId: work.periodId });
  return (
    isShown && (
      <TimePage work={work} query={query} summary={workTimeSummary(query.data)} table={workTimeTable(query.data)} />
    )
  );
}
