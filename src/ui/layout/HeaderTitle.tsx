/*
 * Stacks a bold title, which screen readers announce as a header, over a smaller line that is left
 * out when missing or empty, so that no gap remains below the title.
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/ui/colors';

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
  title: { fontSize: 22, fontWeight: 'bold', color: colors.text },
  content: { fontSize: 12, color: colors.hint },
});
