/*
 * Draws a title and a column of buttons from a record of names and actions, for the pages that
 * stand in when something can't be opened.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import { colors } from '@/ui/colors';
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

interface WaysOnProps {
  title: string;
  /**
   * Buttons follow the order in which the names were written; a name with undefined gets none, as
   * 返回 does in NotOpened without leave.
   */
  ways: Record<string, (() => void) | undefined>;
}

/** A page that says what can't be shown, with a button for each way on. */
export const WaysOn = ({ title, ways }: WaysOnProps) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.column}>
    <EmptyComponent title={title} />
    {Object.entries(ways).map(
      ([name, go]) => go && <Button key={name} title={name} enabled onPress={go} containStyle={styles.button} />,
    )}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  column: { alignItems: 'center', paddingBottom: 24 },
  button: { width: 160, marginTop: 24 },
});
