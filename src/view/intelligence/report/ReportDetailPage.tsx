/*
 * Puts together the report of one game: level choice, analysis, record table and a button to the
 * ranking. useRecordFilter turns the route's params and the stored level into one filter, which
 * goes to both Analysis and MyRecordList, so a new level changes both at once. The list of games
 * is read first, because both queries take its length.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useQueryGames } from '@/api/games/gameRecords';
import { isScored } from '@/domain/games/games';
import { Header } from '@/nav/Header';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { LevelSelect } from '../LevelSelect';
import { useRecordFilter } from '../useRecordFilter';
import { WithoutGames } from '../WithoutGames';
import { Analysis } from './Analysis';
import { MyRecordList } from './MyRecordList';

/** The child's runs of one game and level. */
export default function ReportDetailPage() {
  const played = useParams('ReportDetailPage');
  const { gameId, name } = played;
  const { filter, level, chooseLevel } = useRecordFilter(played);
  const games = useQueryGames();
  const { length } = games.list;
  // An empty list replaces the whole page, and WithoutGames gets the query itself. The return
  // stands below the hooks, since React needs the same hooks on each render.
  if (length === 0) return <WithoutGames name={name} games={games} />;
  return (
    <View style={styles.page}>
      <Header name={name} titleColor={colors.text} />
      <LevelSelect gameId={gameId} selectedLevel={level} onPress={chooseLevel} />
      <Analysis gameId={gameId} filter={filter} length={length} />
      {isScored(gameId) && (
        <Text style={styles.legend}>{'点击箭头查看笔迹，红色字体表示做错，蓝框内\n为超时未计分的题'}</Text>
      )}
      <MyRecordList gameId={gameId} filter={filter} length={length} />
      <FootButton title="查看排行榜" onPress={() => navigate('RankingDetailPage', played)} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  legend: { marginBottom: 16, fontSize: 13, lineHeight: 20, color: colors.hint, textAlign: 'center' },
});
