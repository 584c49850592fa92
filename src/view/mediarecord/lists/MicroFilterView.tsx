/*
 * Draws tabs that go by position alone. The caller owns `index`: a press just reports its place to
 * `tabCallback`, and the selection moves when a new `index` comes in.
 */
import { StyleSheet } from 'react-native';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';

interface MicroFilterViewProps {
  data: { name: string }[];
  index: number;
  tabCallback: (index: number) => void;
}

/** The tabs above a list of lessons. */
export const MicroFilterView = ({ data, index, tabCallback }: MicroFilterViewProps) => (
  <ChipRow
    look="tab"
    items={data}
    isSelected={(_, place) => place === index}
    onPress={(_, place) => tabCallback(place)}
    style={styles.row}
  />
);

const styles = StyleSheet.create({ row: { height: 48, backgroundColor: colors.white } });
