/*
 * Lists what appraisers gave one record, with summary figures above the cards. The route's
 * parameters and the chosen level make up the question for the query, and its results feed both
 * the cards and the figures, so the figures cover only the level being shown. Opened with
 * `isFromOpen`, the screen asks for listeners' appraisals and offers no choice of level. Opening
 * it also marks the record as read for its owner.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useOneOcUsersScoreItemDetails } from '@/api/research/appraisals';
import { useOwnKbSet } from '@/api/research/kbSets';
import { updateOpenCourseV3 } from '@/api/research/records';
import { Classify, ItemKind, ofKind, textOf, type Appraisal } from '@/domain/research/appraisal';
import { appraisalSummary } from '@/domain/research/summaries';
import { useNavHeader } from '@/nav/useNavHeader';
import { useParams } from '@/nav/useParams';
import { useLoginUserInfo } from '@/store/loginState';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { RecordList } from '../lists/RecordList';
import { RichText } from './RichText';

const levels = [
  { name: '校级', classify: Classify.school },
  { name: '区级', classify: Classify.district },
];

/**
 * Without a count the row is left out altogether, as React renders `false` as nothing. Scores and
 * levels are counted apart, so either row can appear alone.
 */
const Figures = ({ count, figures }: { count: number; figures: Record<string, string | undefined> }) =>
  count > 0 && (
    <View style={styles.figures}>
      <Text style={styles.text}>共{count}人评</Text>
      {Object.entries(figures).map(([label, value]) => (
        <Text key={label} style={styles.text}>
          {label}
          <Text style={styles.red}>{value}</Text>
        </Text>
      ))}
    </View>
  );

function Result({ result, showsResult }: { result: Appraisal; showsResult: boolean }) {
  // A level is preferred to a score. If both are empty or 0, the card has no overall line.
  const overall = result.allLevel || result.allScore;
  // Comments left empty by the appraiser are dropped first, so a card says 无 both when the table
  // has no comments and when none was filled in.
  const comments = ofKind(result.scoreItemDomains ?? [], ItemKind.comment).filter(
    (item) => item.userScoreItemDomain?.appraiserContent,
  );
  return (
    <View style={styles.card} role="listitem">
      {showsResult && !!overall && <Text style={[styles.red, styles.overall]}>{overall}</Text>}
      {comments.map((item) => (
        <RichText key={item.id} content={textOf(item)} />
      ))}
      {comments.length === 0 && <Text style={styles.none}>无</Text>}
    </View>
  );
}

/** The appraisals of one record, without their appraisers' names. */
export default function ViewCommentManager() {
  const { item, isFromOpen } = useParams('ViewCommentManager');
  useNavHeader(item.name);
  const user = useLoginUserInfo();
  const { districtId } = useOwnKbSet();
  // Only an `isAdmin` of exactly 0 starts at the school; any other value, also a missing one,
  // starts at the district.
  const [level, setLevel] = useState<number>(item.isAdmin === 0 ? Classify.school : Classify.district);
  // The organ has to go with the level: the record's own school for the one, the district of the
  // user's set for the other. Changing the level changes the question, and with it the results.
  const question = isFromOpen
    ? { classify: Classify.listener }
    : { classify: level, organId: level === Classify.school ? item.organId : districtId };
  const results = useOneOcUsersScoreItemDetails({ openCourseId: item.id, ...question });

  // A colleague's look must not clear the owner's dot.
  const isUnread = item.isReadAdminLead === 1 && item.userId === user?.id;
  // Runs again only if the flag or the record changes, so switching levels doesn't send the update
  // again. The call is started without waiting, and the list doesn't depend on its outcome.
  useEffect(() => {
    if (isUnread) updateOpenCourseV3.start({ id: item.id, isReadAdminLead: 0 });
  }, [isUnread, item.id]);

  const summary = appraisalSummary(results.list);
  // The overall result is shown only if the user's organ has `isOcScore` at exactly 0; without
  // that setting it stays hidden, while the comments are shown regardless.
  const card = (result: Appraisal) => <Result result={result} showsResult={user?.organDomain?.isOcScore === 0} />;
  return (
    <RecordList query={results} card={card} emptyTitle="暂无评价">
      {!isFromOpen && (
        <ChipRow
          look="tab"
          items={levels}
          isSelected={({ classify }) => classify === level}
          onPress={({ classify }) => setLevel(classify)}
          style={column.list}
        />
      )}
      <Figures count={summary.scores.count} figures={{ '平均分：': summary.scores.average }} />
      <Figures
        count={summary.levels.count}
        figures={{ '最高评级：': summary.levels.highest, '最低评级：': summary.levels.lowest }}
      />
    </RecordList>
  );
}

const styles = StyleSheet.create({
  figures: { ...column.list, paddingHorizontal: 16, paddingTop: 12, gap: 20, flexDirection: 'row' },
  text: { fontSize: 14, color: colors.text },
  red: { fontWeight: 'bold', color: colors.danger },
  card: { padding: 12, gap: 10, borderRadius: 10, backgroundColor: colors.white },
  overall: { paddingBottom: 10, borderBottomWidth: 1, borderColor: colors.line, fontSize: 18 },
  none: { fontSize: 14, color: colors.hint },
});
