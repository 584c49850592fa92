/*
 * Shows a class's answers to a work as a grid of students and questions, with a summary above and
 * a button to share the table below. One memoized table serves both the grid and the sharing. The
 * summary and the sharing give way when useIsLow reports little height. The grid is keyed by
 * class, so another class mounts a new one.
 */
import { useMemo } from 'react';
import { View } from 'react-native';
import { useOneQbStudentsReport } from '@/api/reports/workReports';
import { reportFileName } from '@/domain/reports/names';
import { classSummary } from '@/domain/reports/summaries';
import { studentsTable } from '@/domain/reports/tables';
import { useViewDidAppear } from '@/nav/useViewDidAppear';
import { useSelector } from '@/store/store';
import { useIsLow } from '@/ui/layout/useIsLow';
import { isUnanswered, ListState } from '@/ui/lists/ListState';
import type { ReportPageProps } from '../pageProps';
import { reportStyles } from '../reportStyles';
import { ReportTitle } from '../ReportTitle';
import { ShareTable } from '../ShareTable';
import { SummaryLine } from '../SummaryLine';
import { useReportClass } from '../useReportClass';
import { StudentsGrid } from './StudentsGrid';

export function ReportWithStudent({ work, isShown }: ReportPageProps) {
  const { name, qbId, isQbOrQbr, periodId } = work;
  const { ctchClassId, links } = useReportClass(work);
  const { selectClassName, selectSubName } = useSelector(({ report }) => report);
  const query = useOneQbStudentsReport({ questionBankId: qbId, ctchClassId, periodId });
  // Built even while the data is undefined; the header's length then decides between grid and
  // ListState.
  const table = useMemo(() => studentsTable(query.data), [query.data]);
  const hasAppeared = useViewDidAppear();
  const isLow = useIsLow();
  // Waits for the screen to have appeared as well as for the tab to be shown. It must stay below
  // the hooks.
  if (!isShown || !hasAppeared) return null;

  // Only works whose isQbOrQbr is 1 get this longer name: "3班", "数学" and "月考" would give "3班数学月考".
  const withAid = isQbOrQbr === 1 ? selectClassName + selectSubName + name : undefined;
  return (
    <>
      <ReportTitle work={work} showText />
      {!isLow && <SummaryLine text={classSummary(query.data)} />}
      <View style={reportStyles.full}>
        {table.header.length > 0 ? (
          <StudentsGrid key={ctchClassId} table={table} />
        ) : (
          <ListState query={[links, query]} />
        )}
      </View>
      {!isLow && (query.data || !isUnanswered([links, query])) && (
        <ShareTable name={reportFileName('答题报告', selectClassName + name, withAid)} table={table} />
      )}
    </>
  );
}
