import { StyleSheet, View } from 'react-native';
import { Header } from '@/nav/Header';
import { colors } from '@/ui/colors';
import { ListState, type ReadState } from '@/ui/lists/ListState';

/** In place of a ranking or a report, which can't be read without the list of games. */
export const WithoutGames = ({ name, games }: { name: string; games: ReadState }) => (
  <View style={styles.page}>
    <Header name={name} titleColor={colors.text} />
    <ListState query={games} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
