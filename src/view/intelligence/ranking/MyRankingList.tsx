/*
 * Shows the ranking for a filter as a paged list, under a card for the student who is logged in.
 * The card makes no request of its own: ownRow looks for the student in the list that the same
 * query has loaded.
 */
import { StyleSheet, Text, View } from 'react-native';
import { usequeryGameRecordsRankingByGameId, type RecordFilter } from '@/api/games/gameRecords';
import { isScored } from '@/domain/games/games';
import { ownRow, secondsText } from '@/domain/games/records';
import { useLogin } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';
import { rowGap } from '@/ui/lists/rowGap';
import { Avatar } from '@/ui/pictures/Avatar';
import { RankingDetailItem } from './RankingDetailItem';

/**
 * Made once, outside the component: a new component type at each render would make React mount the
 * separators anew.
 */
const RowGap = rowGap(20);

/** The child's own place, and below it the ranking. */
export function MyRankingList({ filter, length }: { filter: RecordFilter; length: number }) {
  const { student } = useLogin();
  const ranking = usequeryGameRecordsRankingByGameId(filter, length);
  // The student may have no row here, so what follows reads it with `own?.`.
  const own = ownRow(ranking.list, student?.id);
  // An entry is a text or something falsy, which is filtered out below: a score of 0 shows no 0分,
  // and a row without a ranking shows 没名次 and no time. A scored game with ranking 3 and score 90
  // gives 第3名 and 90分, then the time if there is one. The figures wait for ranking.data, so 没名次
  // isn't claimed while the ranking loads.
  const figures = [
    own?.ranking ? `第${own.ranking}名` : '没名次',
    isScored(filter.gameId) && own?.score && `${own.score}分`,
    own?.ranking && own.useTime && `${secondsText(own.useTime)}s`,
  ];
  return (
    <>
      <View style={column.list}>
        <View style={styles.card}>
          <Avatar person={student} size={48} />
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.name}>
              {student?.name}
            </Text>
            <View style={styles.figures}>
              {!!ranking.data &&
                figures.filter(Boolean).map((figure, place) => (
                  <Text key={place} style={styles.figure}>
                    {figure}
                  </Text>
                ))}
            </View>
          </View>
        </View>
      </View>
      <PagedList
        query={ranking}
        empty={<Text style={styles.empty}>训练后才可查看！</Text>}
        ListFooterComponent={null}
        contentContainerStyle={styles.list}
        ItemSeparatorComponent={RowGap}
        renderItem={({ item }) => <RankingDetailItem item={item} ownName={student?.name} />}
      />
    </>
  );
}

/**
 * `texts` wraps, so figures that don't fit beside the name move to a line below it. `list` spreads
 * the same column as the card, which keeps both aligned.
 */
const styles = StyleSheet.create({
  card: {
    minHeight: 100,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    backgroundColor: colors.white,
    boxShadow: '0 1px 8px #000E181F',
  },
  texts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, rowGap: 4 },
  figures: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flexGrow: 1, fontSize: 17, fontWeight: 'bold', color: colors.text },
  figure: { fontSize: 16, color: colors.primary },
  list: { ...column.list, paddingVertical: 16 },
  empty: { marginTop: 120, fontSize: 17, color: colors.hint, textAlign: 'center' },
});
