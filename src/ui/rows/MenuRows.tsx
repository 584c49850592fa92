import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ArrowRowItem, type ArrowRowItemProps } from './ArrowRowItem';

export interface MenuRow extends Omit<ArrowRowItemProps, 'isFirst' | 'isLast'> {
  title: string;
  /** false leaves the row out. */
  shown?: boolean;
}

/** A block of settings rows, or nothing when none of them is shown. */
export function MenuRows({ rows, style }: { rows: MenuRow[]; style?: StyleProp<ViewStyle> }) {
  const shownRows = rows.filter(({ shown }) => shown !== false);
  if (shownRows.length === 0) return null;
  return (
    <View style={[styles.block, style]}>
      {shownRows.map(({ shown: _, ...row }, index) => (
        <ArrowRowItem key={row.title} {...row} isFirst={index === 0} isLast={index === shownRows.length - 1} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginTop: 12 } });
