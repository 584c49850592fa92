/*
 * Shows the score bands of one class on the first chosen work. Works and classes come from the
 * learnReport slice, useLearnClass picks one class among them, and the query's answer feeds both
 * the statistics line and the table.
 */
import { ScrollView } from 'react-native';
import { useClassReport } from '@/api/reports/scoreBands';
import { twoDecimals } from '@/domain/reports/figure';
import { bandTable } from '@/domain/reports/scoreBands';
import { useSelector } from '@/store/store';
import { ListState } from '@/ui/lists/ListState';
import { StripedTable } from '@/ui/tables/StripedTable';
import { reportStyles } from '../reportStyles';
import { ScoreLine } from '../ScoreLine';
import { ChoiceLine } from './ChoiceLine';
import { LearnClassList } from './LearnClassList';
import { useLearnClass } from './useLearnClass';
import { chooseWorkClass } from './WorkChooser';

/** The score bands of one class on one work. */
export function LearnClassReport() {
  const { classList, works } = useSelector(({ learnReport }) => learnReport);
  // Undefined when nothing is chosen, which the query, the chips and the empty title each allow
  // for.
  const [work] = works;
  const choice = useLearnClass(classList);
  // Where isQbOrQbr is 3, the work's qbId names the regroup and its own id the period; otherwise
  // its id is the regroup itself.
  const query = useClassReport({
    ...(work?.isQbOrQbr === 3 ? { questionRegroupId: work.qbId, periodId: work.id } : { questionRegroupId: work?.id }),
    ctchClassId: choice.chosen && [choice.chosen.id],
  });
  const table = bandTable(query.data);
  return (
    <ScrollView contentContainerStyle={reportStyles.content}>
      <ChoiceLine text={work?.name} onPress={chooseWorkClass} />
      {work && <LearnClassList {...choice} />}
      {query.data !== undefined && <ScoreLine statistics={query.data} format={twoDecimals} />}
      {table.rows.length > 0 ? (
        <StripedTable {...table} />
      ) : (
        <ListState query={query} emptyTitle={work ? '暂无班级报告数据' : '请先选择作业'} />
      )}
    </ScrollView>
  );
}
