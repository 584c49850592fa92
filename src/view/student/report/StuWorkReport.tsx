/*
 * Shows one child's results in one work: a score card on top, a row for each answer, and the
 * marked photos at the foot. Two queries feed it, `check` with the child's answers and `report`
 * with the class's figures, and either can be missing while the other is shown. The route's
 * parameters and the replies together settle what may be seen; `shown` carries that to the rows
 * and to the card. The lesson button has a query of its own, whose failure is retried along with
 * the others.
 */
import { useMemo } from 'react';
import { FlatList, Image, StyleSheet, Text, View } from 'react-native';
import { useIsShowStudentScore } from '@/api/account/organs';
import { useQueryStudentHasMicroLessons } from '@/api/lessons/microLessons';
import { useQuestionRegroupToJobCheck, useQuestionRegroupToJobClassReport } from '@/api/works/childsReport';
import { figure } from '@/domain/reports/figure';
import { reportRows, type WorkPhoto } from '@/domain/student/report';
import { showAnswer, showScore } from '@/domain/works/answerVisibility';
import { beingMarked, checkTitles, statesOf, unmarked } from '@/domain/works/work';
import { Header } from '@/nav/Header';
import { navigate } from '@/nav/navigation';
import { useParams } from '@/nav/useParams';
import { useLoginUserStudent } from '@/store/loginState';
import { Button } from '@/ui/buttons/Button';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { colors } from '@/ui/colors';
import { report_bg, report_top } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { useRoom } from '@/ui/layout/room';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { WebImage } from '@/ui/pictures/WebImage';
import { DetailRow } from './AnswerRows';
import { ScoreCard } from './ScoreCard';

/**
 * The value of `isShowScore` in the class report for which `score` answers 不公布, whatever the
 * route's setting says.
 */
const neverPublished = 2;

/** On its way or failed, with no earlier reply to show. */
const isUnread = ({ data, isLoading, isError }: ReadState & { data?: unknown }) => !data && (isLoading || isError);

/** The current child's results in one work. */
export default function StuWorkReport() {
  const { title = '', qbId, periodId, qbrClassSet, checkStatus, commitStatus } = useParams('StuWorkReport');
  // An empty `periodId` is turned into undefined, so that both queries ask for the work without a
  // period.
  const work = { questionRegroupId: qbId, periodId: periodId || undefined };
  const check = useQuestionRegroupToJobCheck(work);
  const report = useQuestionRegroupToJobClassReport(work);
  const { button: lessons, query: lessonCounts } = useLessonButton(periodId || qbId);
  // Keeps the same array until a new reply comes, so that a render for another reason doesn't hand
  // the list new data.
  const rows = useMemo(() => reportRows(check.data?.detailList), [check.data]);
  const { width } = useRoom();
  /** The card doesn't know what is marked while its report is open. */
  const progress = statesOf({ checkStatus: check.data?.qbDomain?.checkStatus ?? checkStatus }).checkStatus;
  // Each row gets all three. Here `scores` also chooses between the score card and a lone lesson
  // button, while `ownScores` only changes what `score` says.
  const shown = {
    answers: showAnswer(qbrClassSet?.isShowAnswer, progress, qbrClassSet?.answerTime, commitStatus),
    scores: useIsShowStudentScore().studentShowScoreEnabled,
    ownScores: showScore(qbrClassSet?.isShowScore),
  };

  // The order of the cases matters. While scores count as published but the reply says withheld or
  // has no total, a fetch under way may still change that, so the score stays blank instead of
  // showing a word that is soon replaced. After that come the withheld word, the unpublished one,
  // the unmarked title and at last the number.
  function score() {
    const total = check.data?.qbDomain?.userTotalScore;
    const isWithheld = report.data?.qbDomain?.isShowScore === neverPublished;
    // What is kept may be from before the scores were published.
    if (shown.ownScores && (isWithheld || total === undefined) && (check.isFetching || report.isFetching))
      return undefined;
    if (isWithheld) return '不公布';
    if (!shown.ownScores) return '未公布';
    // A total of 0 counts as none here: on unmarked work it gives the title, and once marking has
    // begun it is shown as a figure.
    if (!total && progress === unmarked) return checkTitles[unmarked];
    // Without a reply nothing is drawn, since a figure made from no data would look like a result.
    return check.data ? figure(total) : undefined;
  }

  // One "重新加载" brings all that is missing.
  const readState = <ListState query={[check, report, lessonCounts]} empty={null} style={styles.state} />;
  // Only when both are missing does the card hold nothing but the loading state. If just `report`
  // is missing, that state replaces the class's figures; if just `check` is, it fills the empty
  // list. So it appears once, not twice.
  const hasNothing = isUnread(check) && isUnread(report);

  function summary() {
    if (hasNothing) return readState;
    if (!shown.scores) return <Button {...lessons} containStyle={styles.lessons} />;
    return (
      <ScoreCard
        score={score()}
        isFinal={progress !== beingMarked}
        report={report.data ?? undefined}
        hasClass={!!qbrClassSet}
        inPlaceOfReport={isUnread(report) && readState}
        button={<SmallButton look="outlined" {...lessons} />}
      />
    );
  }

  // The background takes no room in the layout and is as wide as `useRoom` says, not as the list's
  // column, so the cards lie over it.
  const header = (
    <>
      <Image source={report_bg} resizeMode="stretch" style={[styles.background, { width }]} />
      <Image source={report_top} style={styles.top} />
      <View style={styles.card}>{summary()}</View>
      {!hasNothing && (
        <View style={[styles.card, styles.details]}>
          <Text style={styles.heading}>答题详情</Text>
        </View>
      )}
    </>
  );
  return (
    <View style={styles.screen}>
      <StuWorkReportTitle showName={`${title}答题报告`} />
      <FlatList
        data={rows}
        renderItem={({ item }) => <DetailRow row={item} {...shown} />}
        ListHeaderComponent={header}
        ListEmptyComponent={isUnread(check) && !hasNothing ? readState : null}
        ListFooterComponent={<MarkedPhotos photos={check.data?.qbrPhotoDomains ?? []} />}
        windowSize={7}
        maxToRenderPerBatch={4}
        contentContainerStyle={[column.list, { paddingBottom: 24 }]}
      />
    </View>
  );
}

/**
 * Makes the lesson button's props and hands back the query too, so that the screen can show its
 * state. One `filter` serves the counts and the page that the button opens, which keeps the two
 * about the same lessons.
 */
function useLessonButton(qbId?: string) {
  const filter = { studentId: useLoginUserStudent()?.id ?? '', qbId, isQbt: 1, status: 1 };
  const query = useQueryStudentHasMicroLessons(filter);
  // Until a reply comes both counts are 0 and the button is disabled.
  const { student = 0, published = 0 } = query.data ?? {};
  const button = {
    title: '播放微课',
    enabled: student > 0 || published > 0,
    // The child's own lessons go first: counts of 2 and 5 open with 1, counts of 0 and 5 with 0.
    onPress: () => navigate('StuVideoPlayList', { ...filter, initValue: student > 0 ? 1 : 0 }),
  };
  return { button, query };
}

const StuWorkReportTitle = ({ showName }: { showName: string }) => (
  <View style={styles.bar}>
    <Header name={showName} tintColor={colors.white} titleColor={colors.white} />
  </View>
);

function MarkedPhotos({ photos }: { photos: WorkPhoto[] }) {
  // The marked picture is preferred, and the photo as handed in stands in where there is none. The
  // viewer gets this same list, so an index here must mean the same picture there.
  const imageUrls = photos.map(({ checkPhotoUrl, photoUrl }) => checkPhotoUrl || photoUrl);
  if (imageUrls.length === 0) return null;
  return (
    <View style={styles.card}>
      <Text style={styles.heading}>查看批改</Text>
      <View style={styles.photos}>
        {imageUrls.map((uri, index) => (
          <WebImage
            key={index}
            uri={uri}
            accessibilityLabel={`批改照片${index + 1}`}
            style={styles.photo}
            onPress={() => navigate('ImageViewer', { imageUrls, index })}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * `top` is pulled under the card by its negative margin, a share of the width: at 375 wide the
 * picture is 190 high and what follows starts about 94 higher.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  bar: { backgroundColor: colors.primary },
  background: { position: 'absolute', alignSelf: 'center', height: 320 },
  top: { width: '100%', height: 'auto', aspectRatio: 375 / 190, marginBottom: '-25%' },
  card: { marginHorizontal: 12, marginTop: 12, padding: 16, gap: 16, borderRadius: 10, backgroundColor: colors.white },
  details: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  lessons: { marginVertical: 13 },
  heading: { fontSize: 17, fontWeight: 'bold', color: colors.text },
  state: { paddingTop: 32, paddingBottom: 16 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  photo: { width: 64, height: 84, borderWidth: 1, borderColor: colors.disabled, borderRadius: 4 },
});
