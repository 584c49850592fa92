/*
 * Lays out a page of the time report: title, the caller's own controls, summary, table and a share
 * button. The caller brings its query along with the summary and table already made from the data.
 * The page adds the state of the class links, and from both decides what to show while there is no
 * data.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { reportFileName } from '@/domain/reports/names';
import type { ReportTable } from '@/domain/reports/tables';
import type { ReportedWork } from '@/domain/reports/workReports';
import { useSelector } from '@/store/store';
import { column } from '@/ui/layout/column';
import { isUnanswered, ListState, type ReadState } from '@/ui/lists/ListState';
import { StripedTable } from '@/ui/tables/StripedTable';
import { reportStyles } from '../reportStyles';
import { ReportTitle } from '../ReportTitle';
import { ShareTable } from '../ShareTable';
import { SummaryLine } from '../SummaryLine';
import { useReportClass } from '../useReportClass';

interface TimePageProps {
  work: ReportedWork;
  query: ReadState & { data: unknown };
  summary: string;
  table: ReportTable;
  /** Ends the file's name, where there is room for it. */
  label?: string;
  children?: ReactNode;
}

export function TimePage({ work, query, summary, table, label = '', children }: TimePageProps) {
  const { links } = useReportClass(work);
  // Used bare and with `label` at its end: class 三班, work 期中 and label 第2题 give 三班期中 and 三班期中第2题.
  const name = useSelector(({ report }) => report.selectClassName) + work.name;
  const rows = (
    <View style={reportStyles.content}>
      <StripedTable {...table} />
    </View>
  );
  // Data in hand wins over the state of either read. Without data, `ListState` speaks for the
  // links and the query together and gets the same table as its `empty`.
  return (
    <>
      <ReportTitle work={work} />
      {children}
      <ScrollView style={reportStyles.full} contentContainerStyle={column.list}>
        <SummaryLine text={summary} />
        {query.data ? rows : <ListState query={[links, query]} empty={rows} />}
      </ScrollView>
      {(!!query.data || !isUnanswered([links, query])) && (
        <ShareTable name={reportFileName('用时报告', name, name + label)} table={table} />
      )}
    </>
  );
}
