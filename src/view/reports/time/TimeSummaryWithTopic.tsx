/*
 * Shows the times for one question, chosen from a row of chips. The report is read for all
 * questions at once, so another chip only picks another entry.
 */
import { useState } from 'react';
import { useOneQbQbtsReport } from '@/api/reports/workReports';
import { questionLabel } from '@/domain/reports/names';
import { questionTimeSummary } from '@/domain/reports/summaries';
import { questionTimeTable } from '@/domain/reports/tables';
import { ChipRow } from '@/ui/chips/ChipRow';
import type { ReportPageProps } from '../pageProps';
import { useReportClass } from '../useReportClass';
import { TimePage } from './TimePage';

export function TimeSummaryWithTopic({ work, isShown }: ReportPageProps) {
  const { ctchClassId, isSettled } = useReportClass(work);
  // Held back until `isSettled`, or it could ask without a class while a default one is on its
  // way.
  const query = useOneQbQbtsReport({ questionBankId: work.qbId, ctchClassId, periodId: work.periodId }, isSettled);
  const [index, setIndex] = useState(0);
  // Stands after the hooks, whose order must not change; the chosen place also survives hiding.
  if (!isShown) return null;
  const questions = query.data?.detailList?.filter(({ isTitle }) => isTitle === 1) ?? [];
  // `index` counts only the entries kept by the filter. Until there is data this is undefined.
  const question = questions[index];
  return (
    <TimePage
      work={work}
      query={query}
      summary={questionTimeSummary(question)}
      table={questionTimeTable(question)}
      label={question && work.isQbOrQbr === 1 ? questionLabel(question) : undefined}
    >
      <ChipRow
        look="dashed"
        items={questions}
        nameOf={questionLabel}
        isSelected={(_, place) => place === index}
        onPress={(_, place) => setIndex(place)}
      />
    </TimePage>
  );
}
