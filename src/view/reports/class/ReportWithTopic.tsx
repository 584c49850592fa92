/*
 * Lists the questions of a work with the class's results, in the order picked in SortBar. SortBar
 * writes the order to the report slice of the store, this page reads it from there, and
 * orderedQuestions sorts the query's detailList for the FlatList of QuestionRow.
 */
import { useMemo } from 'react';
import { FlatList } from 'react-native';
import { useOneQbQbtsReport } from '@/api/reports/workReports';
import { orderedQuestions } from '@/domain/reports/questions';
import { useSelector } from '@/store/store';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import type { ReportPageProps } from '../pageProps';
import { ReportTitle } from '../ReportTitle';
import { useReportClass } from '../useReportClass';
import { QuestionRow } from './QuestionRow';
import { SortBar } from './SortBar';

export function ReportWithTopic({ work, isShown }: ReportPageProps) {
  const { ctchClassId, links } = useReportClass(work);
  const { sortByAccuracy, reverseOrder } = useSelector(({ report }) => report);
  const query = useOneQbQbtsReport({
    questionBankId: work.qbId,
    ctchClassId,
    periodId: work.periodId,
    queryAppends: ['ownUserMark'],
  });
  // Taken out so that the sorting below depends on the list alone, not on the whole answer.
  const detailList = query.data?.detailList;
  // The empty fallback is made inside the memo; as a dependency, a new array on every render would
  // defeat it.
  const rows = useMemo(
    () => orderedQuestions(detailList ?? [], sortByAccuracy, reverseOrder),
    [detailList, sortByAccuracy, reverseOrder],
  );
  // A hidden page keeps its hooks running but draws nothing.
  if (!isShown) return null;
  return (
    <>
      <ReportTitle work={work} allClassEnabled showText />
      <SortBar />
      {/* Another class or order begins at the top, with its first rows only. */}
      <FlatList
        key={`${ctchClassId} ${sortByAccuracy} ${reverseOrder}`}
        data={rows}
        keyExtractor={(_, place) => String(place)}
        initialNumToRender={5}
        maxToRenderPerBatch={3}
        windowSize={7}
        contentContainerStyle={column.list}
        renderItem={({ item }) => <QuestionRow question={item} />}
        ListEmptyComponent={<ListState query={[links, query]} />}
      />
    </>
  );
}
