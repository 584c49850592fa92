/*
 * Lets the user pick a period before a ranking or a report opens. Each item of the list is a
 * question bank with its periods below it. The route's lowerPage says where a press leads, so this
 * one step serves both pages.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useMyGameRecordQb } from '@/api/games/gameRecords';
import type { Named } from '@/domain/account/user';
import type { GameRecordQb } from '@/domain/games/records';
import { Header } from '@/nav/Header';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right_blue } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { PagedList } from '@/ui/lists/PagedList';

/** The periods of the arithmetic game in which the child has played. */
export default function RankingPage() {
  // useType and gameId are only handed on; the query for the records takes no arguments, so they
  // don't affect what is listed.
  const { lowerPage, pageName, useType, gameId } = useParams('RankingPage');
  // The period's name takes the place of pageName: the page that opens gets the title of the
  // period, not of the game.
  const open = ({ id, name }: Named) => navigate(lowerPage, { id, name, useType, gameId });
  return (
    <View style={styles.page}>
      <Header name={pageName} titleColor={colors.text} />
      <PagedList
        query={useMyGameRecordQb()}
        emptyTitle="暂无报告"
        contentContainerStyle={column.list}
        renderItem={({ item }) => <RecordItem item={item} onPress={open} />}
      />
    </View>
  );
}

/**
 * Bank and periods may both be missing: without a bank the heading is empty, and without periods
 * the heading stands alone. Period ids are React keys and must differ within a bank.
 */
const RecordItem = ({ item, onPress }: { item: GameRecordQb; onPress: (period: Named) => void }) => (
  <View style={styles.bank}>
    <Text style={styles.name}>{item.questionBankDomain?.name}</Text>
    {item.periodDomainQb?.map((period) => (
      <TouchableOpacity key={period.id} onPress={() => onPress(period)} style={styles.period}>
        <Text style={styles.name}>{period.name}</Text>
        <Image source={arrow_right_blue} resizeMode="contain" style={styles.arrow} />
      </TouchableOpacity>
    ))}
  </View>
);

/**
 * `name` serves the bank and its periods. Its flexShrink lets a long period name give way, so that
 * the arrow stays inside the row.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  bank: { padding: 16, gap: 12 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: 'bold', color: colors.text },
  period: {
    height: 70,
    paddingHorizontal: 16,
    borderRadius: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.white,
  },
  arrow: { width: 20, height: 20 },
});
