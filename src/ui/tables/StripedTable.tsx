import { View } from 'react-native';
import { ScoreParagraphsItem, type StripedCell } from './ScoreParagraphsItem';

export interface StripedTableProps {
  header: string[];
  rows: readonly StripedCell[][];
  shares?: number[];
}

/** As high as its rows: it scrolls with what it stands in. */
export const StripedTable = ({ header, rows, shares }: StripedTableProps) => (
  <View role="table">
    {[header, ...rows].map((titles, index) => (
      <ScoreParagraphsItem key={index} index={index} titles={titles} shares={shares} />
    ))}
  </View>
);
