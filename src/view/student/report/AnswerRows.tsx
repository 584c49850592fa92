/*
 * Draws the rows of an answer report: section titles, question texts, objective answers and all
 * other answers. `DetailRow` picks the component by `row.kind` and passes on the three flags that
 * say what may be shown. Both kinds of answer row share `Results` for the number, error count and
 * times, and `LessonButton` for the videos. Buttons stay visible but disabled when their data is
 * missing, and the handlers rely on that.
 */
import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { figure } from '@/domain/reports/figure';
import type { AnsweredQuestion, ReportRow } from '@/domain/student/report';
import { escape2Html } from '@/domain/text/html';
import { handlerShowTime } from '@/domain/time/time';
import { navigate } from '@/nav/navigation';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { TopicView } from '@/ui/content/TopicView';
import { useColumnWidth } from '@/ui/layout/column';
import { playLesson } from '@/view/mediarecord/player/playLesson';
import { AnswerMark } from '../AnswerMark';
import { openSubQuestions } from './ChooseSubQbtDetailStu';
import { openParseInfo } from './ParseInfo';

/** What the family may see. */
interface Shown {
  answers: boolean;
  /** The school shows scores at all; the teacher has published those of this work. */
  scores: boolean;
  /**
   * Counts only together with `scores`: with `scores` false no score is drawn, whatever this says.
   */
  ownScores: boolean;
}
type RowProps = Shown & { topic: AnsweredQuestion };

/**
 * Either list may be missing. The order matters to `videoPlay`, which takes the first lesson.
 */
const lessonsOf = (topic: AnsweredQuestion) => [...(topic.microLessons ?? []), ...(topic.ownMicroLessons ?? [])];

function videoPlay(topic: AnsweredQuestion) {
  const { id: qbtId, topicId, gradeId, subjectId, microLessons, ownMicroLessons } = topic;
  // One lesson in both lists together plays at once, and more open the list. With one in
  // `microLessons` and one in `ownMicroLessons`, `others` has length 1 and the list opens. No
  // lesson would open it too, but the button is disabled then.
  const [item, ...others] = lessonsOf(topic);
  if (item && others.length === 0) playLesson(item);
  else navigate('MicroList', { ownMicroLessons, microLessons, params: { topicId, qbtId, gradeId, subjectId } });
}

/**
 * Tells whether the key may be opened: the family may see answers and there is one. Both answer
 * rows ask it before they call `showKey`, which does not check again.
 */
const hasKey = ({ answers, topic }: RowProps) => answers && !!topic.answerContent;
const showKey = ({ answerContent, parse }: AnsweredQuestion) =>
  openParseInfo({ html: answerContent, parseInfo: parse });
/**
 * The `!` holds because the only button that calls this is disabled while `perfectSfses` is
 * missing or empty.
 */
const showModels = ({ perfectSfses }: AnsweredQuestion) =>
  navigate('ImageViewer', { imageUrls: perfectSfses!.map(({ modelUrl }) => modelUrl), index: 0 });

const LessonButton = ({ topic }: { topic: AnsweredQuestion }) => (
  <SmallButton look="outlined" title="微课" enabled={lessonsOf(topic).length > 0} onPress={() => videoPlay(topic)} />
);

/** A row's number, its own `children` and how many got it wrong; below them the times. */
const Results = ({ topic, children }: { topic: AnsweredQuestion; children: ReactNode }) => (
  <>
    <View style={styles.line}>
      <Text style={styles.number}>{topic.questionNumber}</Text>
      <View style={styles.cells}>{children}</View>
      <Text style={styles.label}>错{figure(topic.qbtErrorCount)}人</Text>
    </View>
    {topic.isUserMark === 0 && (
      <View style={[styles.line, styles.times]}>
        <Text style={styles.time}>我的用时 {handlerShowTime(figure(topic.timeConsuming))}</Text>
        <Text style={styles.time}>平均用时 {handlerShowTime(figure(topic.avgTimeConsuming))}</Text>
      </View>
    )}
  </>
);

/**
 * Used for the child's answer and for the right one; without `isWrong` the mark keeps the normal
 * text colour.
 */
const Answer = ({ label, answer, isWrong }: { label: string; answer?: string; isWrong?: boolean }) => (
  <View role="group" aria-label={label} style={styles.answer}>
    <Text style={styles.label}>{label}</Text>
    <AnswerMark answer={answer} color={isWrong ? colors.danger : colors.text} />
  </View>
);

/**
 * A tap on the lines opens the key, but only when `hasKey` allows it. Only an `isCorrect` of 0
 * counts as right: any other value, even a missing one, turns the child's answer red. The right
 * answer is passed as undefined while answers are hidden, so its label stays and the columns do
 * not shift.
 */
function AnswerRowItem(props: RowProps) {
  const { topic, answers } = props;
  return (
    <>
      <TouchableWithoutFeedback onPress={hasKey(props) ? () => showKey(topic) : undefined}>
        <View style={styles.lines}>
          <Results topic={topic}>
            <Answer label="我的答案" answer={topic.selectAnswer} isWrong={topic.isCorrect !== 0} />
            <Answer label="正确答案" answer={answers ? topic.answerContent : undefined} />
          </Results>
        </View>
      </TouchableWithoutFeedback>
      <View style={styles.buttons}>
        <LessonButton topic={topic} />
      </View>
    </>
  );
}

const Score = ({ label, value, isWrong }: { label: string; value?: number; isWrong?: boolean }) => (
  <Text style={[styles.label, styles.score]}>
    {label} <Text style={[styles.value, isWrong && styles.wrong]}>{figure(value)}</Text>
  </Text>
);

/**
 * Full and average marks need `scores`; the child's own needs `ownScores` as well. An own score of
 * 0 or less is drawn in red. As in `showModels`, the `!` on `verdicts` is covered by the disabled
 * button.
 */
function OtherAnswerItem(props: RowProps) {
  const { topic, scores, ownScores } = props;
  const { allUserMarkChis: verdicts, perfectSfses } = topic;
  const own = figure(topic.studentFlawSweeperDomain?.userScore);
  return (
    <>
      <Results topic={topic}>
        {scores && <Score label="满分" value={topic.score} />}
        {scores && ownScores && <Score label="得分" value={own} isWrong={own <= 0} />}
        {scores && <Score label="均分" value={topic.avgUserSocre} />}
      </Results>
      <View style={styles.buttons}>
        <SmallButton
          look="outlined"
          title="小题得分"
          enabled={!!verdicts?.length}
          onPress={() => openSubQuestions({ data: verdicts! })}
        />
        <LessonButton topic={topic} />
        <SmallButton
          look="outlined"
          title="学霸答案"
          enabled={!!perfectSfses?.length}
          onPress={() => showModels(topic)}
        />
        <SmallButton look="outlined" title="答案解析" enabled={hasKey(props)} onPress={() => showKey(topic)} />
      </View>
    </>
  );
}

/**
 * A component of its own because `useColumnWidth` is a hook and `DetailRow` returns early. The row
 * takes 2 × 12 of margin and 2 × 16 of padding, 56 in all, so taking off 64 leaves 8 to spare.
 */
const AnswerTitleItem = ({ title }: { title: string }) => (
  <View style={[styles.row, styles.section]}>
    <TopicView html={title} maxWidth={useColumnWidth('list') - 64} />
  </View>
);

function OtherTitle({ topic }: { topic: AnsweredQuestion }) {
  // An empty `showQbtContent` falls through to `topicContent`. If both are empty, undefined is
  // passed and `escape2Html` is not called. The number column of at least 30 comes on top of the
  // row's 56, hence the larger 90 taken off the width.
  const html = topic.showQbtContent || topic.topicContent;
  return (
    <View style={[styles.row, styles.text]}>
      <Text style={styles.number}>{topic.questionNumber}</Text>
      <TopicView
        html={html ? escape2Html(html) : undefined}
        maxWidth={useColumnWidth('list') - 90}
        zoomScale={topic.zoomScalePhoneTopic}
        placeholder="无"
        showFullImage
      />
    </View>
  );
}

/** One row of "答题详情". */
export const DetailRow = memo(function DetailRow({ row, ...shown }: Shown & { row: ReportRow }) {
  if (row.kind === 'title') return <AnswerTitleItem title={row.title} />;
  if (row.kind === 'text') return <OtherTitle topic={row.topic} />;
  // Every kind other than title, text and objective lands in `OtherAnswerItem`, so a new kind
  // needs a branch above unless it should look like that. Both candidates are module constants,
  // which keeps the row mounted between renders.
  const Item = row.kind === 'objective' ? AnswerRowItem : OtherAnswerItem;
  return (
    <View role="group" aria-label={`题目${row.topic.questionNumber ?? ''}`} style={[styles.row, styles.lines]}>
      <Item topic={row.topic} {...shown} />
    </View>
  );
});

/**
 * Shared by the number and by the left padding of the times, so that the times begin under the
 * cells and not under the number.
 */
const numberWidth = 30;

const styles = StyleSheet.create({
  row: {
    marginHorizontal: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.white,
  },
  section: { paddingVertical: 8, backgroundColor: colors.tint },
  text: { flexDirection: 'row' },
  lines: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center' },
  number: { minWidth: numberWidth, paddingRight: 4, fontSize: 16, lineHeight: 24, color: colors.text },
  cells: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  answer: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 14, color: colors.secondary },
  score: { flex: 1 },
  value: { fontSize: 16, fontWeight: '500', color: colors.text },
  wrong: { color: colors.danger },
  times: { paddingLeft: numberWidth, gap: 20 },
  time: { fontSize: 13, color: colors.hint },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 },
});
