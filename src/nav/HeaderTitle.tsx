/*
 * Stacks a heading that screen readers announce as such over an optional smaller line; `!!` turns
 * an empty `content` into false, because React Native allows no bare string inside a View.
 */
import { StyleSheet, Text, View } from 'react-native';

/** The large heading of the account screens. */
export const HeaderTitle = ({ title, content }: { title: string; content?: string }) => (
  <View style={styles.box}>
    <Text style={styles.title} accessibilityRole="header">
      {title}
    </Text>
    {!!content && <Text style={styles.content}>{content}</Text>}
  </View>
);

const styles = StyleSheet.create({
  box: { gap: 8 },
  title: { fontSize: 22, fontWeight: 'bold', color: '#000E18' },
  content: { fontSize: 12, color: '#999FA3' },
});
