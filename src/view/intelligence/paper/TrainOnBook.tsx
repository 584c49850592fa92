/*
 * Shows one tall picture about training on paper, and below it a button that leads to the page for
 * buying the pen. Both scroll together, so the button comes after the end of the picture.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Header } from '@/nav/Header';
import { navigate } from '@/nav/navigation';
import { FootButton } from '@/ui/buttons/FootButton';
import { column, useColumnWidth } from '@/ui/layout/column';
import { WebImage } from '@/ui/pictures/WebImage';
import { staticPicture } from '../staticPicture';

/** What the games on paper are, and the way to their pen. */
export default function TrainOnBook() {
  // Only the width follows the column; the height of the picture stays at 1578.
  const width = useColumnWidth('form');
  return (
    <View style={styles.page}>
      <Header />
      <ScrollView contentContainerStyle={column.form}>
        <WebImage uri={staticPicture('propaganda')} style={{ width, height: 1578 }} />
        <FootButton
          title="购买数趣坊笔，马上训练！"
          onPress={() => navigate('BugPensPage')}
          containStyle={styles.button}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#EBF4FF' },
  button: { height: 52, borderRadius: 20 },
});
