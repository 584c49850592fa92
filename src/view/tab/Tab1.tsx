import { ScrollView, StyleSheet, View } from 'react-native';
import { InitApp } from '@/service/initApp/InitApp';
import { colors } from '@/ui/colors';
import { HomeTopView } from './HomeTopView';

export default function Tab1() {
  return (
    <View style={styles.page}>
      <HomeTopView />
      <InitApp />
      <ScrollView />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
