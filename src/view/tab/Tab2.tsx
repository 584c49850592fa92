import { StyleSheet, View } from 'react-native';
import { navigate } from '@/nav/navigation';
import { colors } from '@/ui/colors';
import { MenuRows } from '@/ui/MenuRows';

export default function Tab2() {
  return (
    <View style={styles.page}>
      <MenuRows rows={[{ title: '设置', onPress: () => navigate('Setting') }]} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
