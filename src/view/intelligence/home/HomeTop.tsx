/*
 * Shows the banner and the tabs below it. The chosen type lives in the parent; here it is only
 * mapped to a place in the tabs and back.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';
import { games_banner } from '@/ui/images/games';
import { column, useColumnWidth } from '@/ui/layout/column';

/**
 * In the order of the tab titles: '1' is 线上, '2' is 纸上.
 */
const types = ['1', '2'];

export function HomeTop({ type, onPress }: { type: string; onPress: (type: string) => void }) {
  // Grows with the column: a width of 375 gives 134, one of 750 gives 268.
  const height = (useColumnWidth('form') * 134) / 375;
  return (
    <View style={styles.top}>
      <Image source={games_banner} resizeMode="cover" style={[styles.banner, { height }]} />
      <Segments
        titles={['线上', '纸上']}
        index={types.indexOf(type)}
        onPress={(place) => onPress(types[place]!)}
        selectColor={colors.primary}
        style={styles.tabs}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { ...column.form, paddingHorizontal: 16, paddingTop: 8 },
  banner: { width: '100%', borderRadius: 5 },
  tabs: { marginVertical: 16 },
});
