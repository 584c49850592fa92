/*
 * Puts the ranking of one game together from its heading, levels, list and a way to the report.
 * useRecordFilter turns the route's params into a filter and a level; choosing a level goes back
 * to it, and the filter goes on to the list. The ranking is drawn only once the list of games has
 * entries.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useQueryGames } from '@/api/games/gameRecords';
import { isScored } from '@/domain/games/games';
import { Header } from '@/nav/Header';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { useIsLow } from '@/ui/layout/useIsLow';
import { WebImage } from '@/ui/pictures/WebImage';
import { LevelSelect } from '../LevelSelect';
import { staticPicture } from '../staticPicture';
import { useRecordFilter } from '../useRecordFilter';
import { WithoutGames } from '../WithoutGames';
import { MyRankingList } from './MyRankingList';

/** Where the child stands among all players of a game. */
export default function RankingDetailPage() {
  // Kept whole, since both the filter and the report page take it: the report opens for the same
  // game and type of run.
  const played = useParams('RankingDetailPage');
  const { gameId, name } = played;
  const { filter, level, chooseLevel } = useRecordFilter(played);
  const games = useQueryGames();
  // A low screen drops the heading, which leaves its height of 103 to the list.
  const isLow = useIsLow();
  // Stands after the hooks, as React needs the same hooks in each render. ListState gets the query
  // itself, so it can tell loading or a failure from a list that is really empty.
  if (games.list.length === 0) return <WithoutGames name={name} games={games} />;
  return (
    <View style={styles.page}>
      <Header name={name} tintColor={colors.white} titleColor={colors.white} />
      {!isLow && (
        <View style={styles.top}>
          <WebImage uri={staticPicture('icon/trophy')} containerStyle={styles.corner} style={styles.trophy} />
          <Text allowFontScaling={false} style={[styles.heading, isScored(gameId) && styles.longHeading]}>
            {isScored(gameId) ? '速算能力排行榜' : '专注力榜'}
          </Text>
          <Text style={styles.line}>以最佳成绩实时更新</Text>
        </View>
      )}
      <View style={styles.panel}>
        <LevelSelect gameId={gameId} selectedLevel={level} onPress={chooseLevel} />
        <MyRankingList filter={filter} length={games.list.length} />
        <FootButton title="我的报告" onPress={() => navigate('ReportDetailPage', played)} />
      </View>
    </View>
  );
}

/**
 * The page has the primary colour so that it shows behind the header and around the panel's
 * rounded corners. `longHeading` follows `heading` in the style array and overrides only the size:
 * seven characters at 34 against four at 37.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.primary },
  top: { ...column.list, height: 103, paddingLeft: 16, justifyContent: 'center' },
  heading: { fontSize: 37, fontWeight: 'bold', color: colors.white },
  longHeading: { fontSize: 34 },
  line: { fontSize: 14, color: colors.white },
  corner: { position: 'absolute', right: 0 },
  trophy: { width: 160, height: 103 },
  panel: { flex: 1, paddingTop: 16, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: colors.white },
});
