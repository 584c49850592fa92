/*
 * Puts the wrong questions and the papers made from them on two tabs. The route's index opens the
 * papers only when it is exactly 1; with no index or another value the questions come first.
 */
import { StyleSheet } from 'react-native';
import { useParams } from '@/nav/useParams';
import { colors } from '@/ui/colors';
import { TabView } from '@/ui/layout/TabView';
import { WrongExam } from './WrongExam';
import { WrongTopic } from './WrongTopic';

/** What the child got wrong, and the papers made of it. */
export default function WrongBook() {
  return (
    <TabView
      data={['我的错题', '我的错卷']}
      flexCount={2}
      initialPage={useParams('WrongBook').index === 1 ? 1 : 0}
      renderScene={(index) => (index === 0 ? <WrongTopic /> : <WrongExam />)}
      tabbarContainerStyle={styles.tabs}
    />
  );
}

const styles = StyleSheet.create({ tabs: { backgroundColor: colors.white } });
