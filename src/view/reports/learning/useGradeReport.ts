/*
 * Gathers what the grade report draws from the `learnReport` state. Both queries get the same
 * classes and the same score and rank bounds, and the level decides whose answer becomes `charts`
 * and `query`. Both hooks run on each render, as hooks must, so the level not in use is handed no
 * works instead of being skipped.
 */
import { useMemo } from 'react';
import {
  useQueryHistoryOneGradeClassesSfsesReport,
  useQueryOneGradeClassesSfsesReport,
} from '@/api/reports/learningReports';
import { classCharts, historyCharts } from '@/domain/reports/gradeCharts';
import { useSelector } from '@/store/store';
import { useLearnClass } from './useLearnClass';

/** The classes on the first chosen work, or one of them through all the works. */
export function useGradeReport() {
  const { levelIndex, filterInfo, gradeId, classList, works } = useSelector(({ learnReport }) => learnReport);
  const isHistory = levelIndex === 1;
  const followed = useLearnClass(classList);
  const comparison = {
    classIds: classList.map(({ id }) => id),
    gradeId,
    beginScore: filterInfo.minScore,
    endScore: filterInfo.maxScore,
    beginRanking: filterInfo.minRank,
    endRanking: filterInfo.maxRank,
  };
  const work = isHistory ? undefined : works[0];
  const single = useQueryOneGradeClassesSfsesReport({
    ...comparison,
    qbId: work?.id ?? '',
    isQbOrQbr: work?.isQbOrQbr ?? 1,
  });
  // Each work keeps its own `isQbOrQbr` in the list. The one beside the list follows the work only
  // when there is exactly one; with two or more it is 1.
  const history = useQueryHistoryOneGradeClassesSfsesReport({
    ...comparison,
    qbJsonList: isHistory ? works.map(({ id, name, isQbOrQbr }) => ({ qbId: id, name, isQbOrQbr })) : [],
    isQbOrQbr: works.length === 1 ? works[0]!.isQbOrQbr : 1,
  });
  // Only the history charts are drawn for this class; the charts of a single work cover all the
  // classes.
  const classId = followed.chosen?.id;
  const charts = useMemo(
    () => (isHistory ? historyCharts(history.data?.reports, classId) : classCharts(single.data)),
    [isHistory, history.data, single.data, classId],
  );
  return {
    isHistory,
    filterInfo,
    followed,
    charts,
    query: isHistory ? history : single,
    workNames: isHistory ? works.map(({ name }) => name).join(',') : work?.name,
    /** Only at the level of one work. */
    ofWork: single.data ?? {},
  };
}
export type GradeReportState = ReturnType<typeof useGradeReport>;
