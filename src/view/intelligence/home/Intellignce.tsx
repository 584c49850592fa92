import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/ui/colors';
import { HomeMid } from './HomeMid';
import { HomeTop } from './HomeTop';

/** The games, with the switch between runs on screen and on paper. */
export default function Intellignce() {
  const [type, setType] = useState('2');
  return (
    <View style={styles.page}>
      <HomeTop type={type} onPress={setType} />
      <HomeMid type={type} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.page } });
