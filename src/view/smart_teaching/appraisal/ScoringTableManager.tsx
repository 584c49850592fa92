/*
 * Fetches the table that one appraiser filled in and shows its score items, leaving out levels and
 * comments. The grid gets no `onChange`, which makes it read-only and without a total, and the
 * sheet has no confirm button. Until the query succeeds, its state is shown instead.
 */
import { ScrollView } from 'react-native';
import { useOneOcUserScoreItemDetails } from '@/api/research/appraisals';
import { ItemKind, ofKind } from '@/domain/research/appraisal';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { ListState } from '@/ui/lists/ListState';
import { ScoringGrid } from './ScoringGrid';
import { chooseScoringTableComponentName } from './ScoringTable';

interface ScoringTableManagerProps extends PopupProps {
  openCourseId: string;
  appraiserId: string;
  classify: number;
  organId?: string;
}

/** One appraiser's scores, to read. */
function ScoringTableManager({ openCourseId, appraiserId, classify, organId, hide }: ScoringTableManagerProps) {
  // A successful answer without data or items gives a table with only its heads, not the state of
  // the query.
  const query = useOneOcUserScoreItemDetails({ openCourseId, appraiserId, classify, organId });
  return (
    <SheetFrame title="评分表" hide={hide} style={{ height: '80%' }}>
      <ScrollView>
        {query.isSuccess ? (
          <ScoringGrid items={ofKind(query.data?.scoreItemDomains ?? [], ItemKind.score)} />
        ) : (
          <ListState query={query} />
        )}
      </ScrollView>
    </SheetFrame>
  );
}

export const showScoringTable = defineSheet(chooseScoringTableComponentName, ScoringTableManager);
