import { StyleSheet, Text } from 'react-native';
import { colors } from '@/ui/colors';

/** The title of Me as a tab, whose header has none of its own. */
export const MeHeaderLeft = () => (
  <Text role="heading" style={styles.title}>
    我的
  </Text>
);

const styles = StyleSheet.create({ title: { marginLeft: 16, fontSize: 20, fontWeight: 'bold', color: colors.text } });
