/*
 * Shows how the scores of one class on a work fall into bands, as a line of statistics above a
 * striped table. useReportClass supplies the class; its links and the report query together feed
 * ListState until data is there.
 */
import { ScrollView } from 'react-native';
import { useQuestionRegroupToJobClassReport } from '@/api/reports/scoreBands';
import { bandTable } from '@/domain/reports/scoreBands';
import { ListState } from '@/ui/lists/ListState';
import { StripedTable } from '@/ui/tables/StripedTable';
import type { ReportPageProps } from '../pageProps';
import { reportStyles } from '../reportStyles';
import { ReportTitle } from '../ReportTitle';
import { ScoreLine } from '../ScoreLine';
import { useReportClass } from '../useReportClass';

export function ReportWithScore({ work, isShown }: ReportPageProps) {
  const { ctchClassId, links, isSettled } = useReportClass(work);
  // isSettled goes along as the second argument, since the class id comes from another hook.
  const query = useQuestionRegroupToJobClassReport(
    { questionRegroupId: work.qbId, ctchClassId, periodId: work.periodId },
    isSettled,
  );
  // Stands after the hooks because React needs the same hooks on every render.
  if (!isShown) return null;
  return (
    <>
      <ReportTitle work={work} showText />
      {query.data === undefined ? (
        <ListState query={[links, query]} empty={null} />
      ) : (
        <ScrollView contentContainerStyle={reportStyles.content}>
          <ScoreLine statistics={query.data} />
          <StripedTable {...bandTable(query.data)} />
        </ScrollView>
      )}
    </>
  );
}
