/*
 * Ranks a class's groups or teams by score, one section per tab. The page holds the period and the
 * scoring choice, and hands both to the controls that change them and to the Ranking that reads by
 * them. A tap on a control therefore re-renders the page and gives Ranking new arguments. Ranking
 * draws its rows in the order in which the report lists them.
 */
import { useState } from 'react';
import { FlatList, Image, StyleSheet, Text, View } from 'react-native';
import { getGroupReport, getTermReport } from '@/api/evaluation/evalReports';
import { rankingLines, type EvalGroupReport } from '@/domain/evaluation/tables';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { colors } from '@/ui/colors';
import { rank_marker } from '@/ui/images/evaluation';
import { medals } from '@/ui/images/games';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { SectionTabs } from '../SectionTabs';
import { TimeTypeView } from './TimeTypeView';
import { TimeView } from './TimeView';
import { useReportTime, type ReportTimeChoice } from './useReportTime';

/** The ranking of a class's groups or teams in each section. */
export default function ReportByGroupTeam() {
  const { title, tempTimeType, tempTimeValue } = useParams('ReportByGroupTeam');
  // Opens on the period that the caller passes in the route; later choices stay in this screen and
  // do not reach the caller. A timeValue of 0 would fall back to the first chip.
  const time = useReportTime({ timeType: tempTimeType, timeValue: tempTimeValue });
  // Without isClass, TimeTypeView gives 平均 the code 2 and 总分 the code 1, so the ranking starts by
  // mean. ReportDetail starts at 1, which is the mean in its own coding.
  const [isByTotal, setByTotal] = useState(2);
  useNavHeader(title);
  return (
    <View style={styles.page}>
      <SectionTabs>
        {(evalId) => (
          <>
            <TimeTypeView
              isShowTotal
              timeType={time.timeType}
              onPress={time.chooseType}
              isByTotal={isByTotal}
              byTotalOnPress={setByTotal}
            />
            <TimeView time={time} />
            <Ranking evalId={evalId} time={time} scoreType={isByTotal} />
          </>
        )}
      </SectionTabs>
    </View>
  );
}

/**
 * Stands apart from the page because the section id is known only inside SectionTabs' callback.
 */
function Ranking({ evalId, time, scoreType }: { evalId: string; time: ReportTimeChoice; scoreType: number }) {
  const { classId, isTeam } = useParams('ReportByGroupTeam');
  // Both functions take the same arguments, so the flag only picks which one is called. It comes
  // from the route and not from the screen's state, so a tap here does not switch it.
  const report = (isTeam ? getTermReport : getGroupReport)(classId, evalId, time, scoreType);
  return (
    <FlatList
      data={report.list}
      initialNumToRender={20}
      contentContainerStyle={column.list}
      renderItem={({ item, index }) => <RankingRow row={item} place={index} isTeam={isTeam} />}
      ListEmptyComponent={<ListState query={[...time.awaited, report]} empty={null} />}
    />
  );
}

/**
 * The place counts from 0 and indexes medals directly. Place 0 takes medals[0] and is read out as
 * 第1名奖牌; a place past the end of medals gets undefined, so it falls back to rank_marker and is
 * read out without 奖牌.
 */
function RankingRow({ row, place, isTeam }: { row: EvalGroupReport; place: number; isTeam: boolean }) {
  const { title, leader, members } = rankingLines(row, isTeam);
  const medal = medals[place];
  return (
    <View role="listitem" style={styles.row}>
      <Image
        source={medal ?? rank_marker}
        accessibilityLabel={`第${place + 1}名${medal ? '奖牌' : ''}`}
        resizeMode="contain"
        style={styles.rank}
      />
      <View style={styles.lines}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.leader}>{leader}</Text>
        <View style={styles.members}>
          {members.map((member, index) => (
            <Text key={index} style={styles.member}>
              {member}
            </Text>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  row: {
    marginHorizontal: 16,
    paddingVertical: 14,
    flexDirection: 'row',
    gap: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  rank: { width: 21, height: 25 },
  lines: { flex: 1, gap: 4 },
  title: { fontSize: 16, lineHeight: 25, color: colors.primary },
  leader: { fontSize: 15, fontWeight: 'bold', color: colors.text },
  members: { flexDirection: 'row', flexWrap: 'wrap' },
  member: { fontSize: 14, lineHeight: 22, color: colors.secondary },
});
