import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

/** Stands for a screen of the other client; its route gives the title and the way back. */
export function PlainPage() {
  const navigation = useNavigation();
  // Some routes leave their header to the screen.
  useLayoutEffect(() => navigation.setOptions({ headerShown: true }), [navigation]);
  return (
    <View style={styles.page}>
      <EmptyComponent title="该功能暂未开放" />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', backgroundColor: colors.white } });
