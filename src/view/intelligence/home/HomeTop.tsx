import { Image, StyleSheet, View } from 'react-native';
import { games_banner } from '@/ui/images/games';
import { column, useColumnWidth } from '@/ui/layout/column';
import { Segments } from '../Segments';

const tabs = [
  { id: '1', name: '线上' },
  { id: '2', name: '纸上' },
];

export function HomeTop({ type, onPress }: { type: string; onPress: (type: string) => void }) {
  const height = (useColumnWidth('form') * 134) / 375;
  return (
    <View style={styles.top}>
      <Image source={games_banner} resizeMode="cover" style={[styles.banner, { height }]} />
      <Segments segments={tabs} selected={type} onPress={onPress} style={styles.tabs} />
    </View>
  );
}

const styles = StyleSheet.create({
  top: { ...column.form, paddingHorizontal: 16, paddingTop: 8 },
  banner: { width: '100%', borderRadius: 5 },
  tabs: { marginVertical: 16, backgroundColor: '#EBEEF0' },
});
