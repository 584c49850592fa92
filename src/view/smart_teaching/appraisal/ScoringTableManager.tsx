import { ScrollView } from 'react-native';
import { useOneOcUserScoreItemDetails } from '@/api/research/appraisals';
import { ItemKind, ofKind } from '@/domain/research/appraisal';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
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
  const { data } = useOneOcUserScoreItemDetails({ openCourseId, appraiserId, classify, organId });
  return (
    <SheetFrame title="评分表" hide={hide} style={{ height: '80%' }}>
      <ScrollView>
        <ScoringGrid items={ofKind(data?.scoreItemDomains ?? [], ItemKind.score)} />
      </ScrollView>
    </SheetFrame>
  );
}

export const showScoringTable = defineSheet(chooseScoringTableComponentName, ScoringTableManager);
