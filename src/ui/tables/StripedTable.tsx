import { View } from 'react-native';
import type { ReportTable } from '@/domain/reports/tables';
import { ScoreParagraphsItem } from './ScoreParagraphsItem';

/** As high as its rows: it scrolls with what it stands in. */
export const StripedTable = ({ header, rows, shares }: ReportTable & { shares?: number[] }) => (
  <View role="table">
    {[header, ...rows].map((titles, index) => (
      <ScoreParagraphsItem key={index} index={index} titles={titles} shares={shares} />
    ))}
  </View>
);
