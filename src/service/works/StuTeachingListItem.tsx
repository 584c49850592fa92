/*
 * Draws one work for a student: its state, its title, the deadline and the actions on it. The two
 * raw status numbers are first reduced to indexes into the title lists, and those same indexes go
 * along in `params` to the screens for submitting and for the report. Which actions appear depends
 * on the menus of the app, and a tap on the title hands the work to `previewWork`.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useIsShowStudentScore } from '@/api/account/organs';
import { WorkItemType } from '@/config/constants';
import { formatDate } from '@/domain/time/time';
import { publishedClasses, publishState, submitRefusal, workKeys, type Work } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { useStuAppMenus } from '@/service/appMenus';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { work_fun_images } from '@/ui/images';
import { cardStyles } from './cardStyles';
import { previewWork } from './previewWork';
import { WorkFunRow } from './WorkFunRow';

const commitTitles = ['已提交', '未提交'];
/**
 * The position is the meaning: `checkStatus` picks the entry, so the order must not change. The
 * same holds for `commitTitles`, where `notCommitted` is index 1.
 */
const checkTitles = ['已批改', '未批改', '批改中'];
const notCommitted = 1;
/** Neither handed in nor marked. */
const withoutState = 3;

interface StuTeachingListItemProps {
  type: WorkItemType;
  item: Work;
  style?: StyleProp<ViewStyle>;
}

/** The student's card of one work. */
export default function StuTeachingListItem({ type, item, style }: StuTeachingListItemProps) {
  const { containName } = useStuAppMenus();
  const { studentShowScoreEnabled } = useIsShowStudentScore();
  const { isQbOrQbr, qbId, periodId } = workKeys(item, type);
  const title = item.periodDomain?.name ?? item.name;
  // The remainder keeps the index inside the three titles: 4 becomes 1, shown as 未批改. A missing
  // status counts as 0, the first title.
  const checkStatus = (item.checkStatus ?? 0) % 3;
  // Two titles here, so 3 becomes 1 and reads 未提交, while 2 becomes 0 and reads 已提交.
  const commitStatus = (item.commitStatus ?? 0) % 2;
  const isPublish = publishState(item);
  const params = { title, qbId, periodId, qbrClassSet: item.qbrClassSet, checkStatus, commitStatus, isPublish };

  function submit() {
    const refusal = submitRefusal(item);
    // A refusal stops only a student who hasn't handed in. With `commitStatus` 0 the screen still
    // opens, but with `submitEnable` false.
    if (refusal && commitStatus === notCommitted) Toast.error(refusal);
    else navigate('SubmitWork', { ...params, submitEnable: !refusal });
  }
  function pickWrongQuestions() {
    // Compared in milliseconds with the phone's clock. A work without a start time counts as 0 and
    // is let through.
    if ((item.startTime ?? 0) > Date.now()) return Toast.error('当前试卷还未到发布时间，不能进行勾选错题。');
    // The title prefers the work's own name, whereas the card prefers that of the period. The ids
    // fall back as well: a work without `questionBankId` is taken to be the question bank itself.
    navigate('Combination', {
      questionBankId: item.questionBankId ?? item.id,
      periodId,
      questionBankType: isQbOrQbr,
      subjectId: item.subjectId ?? item.questionBankDomain?.subjectId,
      qbtRedisKeyType: 1,
      title: item.name ?? item.periodDomain?.name ?? item.questionBankDomain?.name,
    });
  }
  // `name` is both the label and what `containName` looks up, so rewording a label also changes
  // whether the action is offered. If none is left, the row isn't drawn at all.
  const funs = [
    {
      name: '答题报告',
      icon: work_fun_images[1],
      // `submitEnable` is always true here; `submitRefusal` is asked only by `submit`.
      onPress: () => navigate('StuWorkReport', { ...params, submitEnable: true }),
    },
    { name: '无笔提交', icon: work_fun_images[0], onPress: submit },
    { name: '勾选标错', icon: work_fun_images[3], onPress: pickWrongQuestions },
  ].filter(({ name }) => containName(name));

  // Conditions are turned into booleans with `!!` or a comparison, because a bare 0 or '' would
  // land in the View as text outside a Text, which React Native doesn't allow. The score needs
  // both the school's setting and a work handed in, and a missing one shows as 0分.
  return (
    <View style={[cardStyles.card, style]}>
      {item.isClone !== withoutState && (
        <View style={styles.state}>
          <Text style={[styles.tag, commitStatus === notCommitted && styles.open]}>{commitTitles[commitStatus]}</Text>
          <Text style={[styles.tag, checkStatus > 0 && styles.open]}>{checkTitles[checkStatus]}</Text>
          {studentShowScoreEnabled && commitStatus !== notCommitted && (
            <Text style={styles.score}>{item.userTotalScore ?? 0}分</Text>
          )}
        </View>
      )}
      <TouchableWithoutFeedback onPress={() => previewWork(item, type, title)}>
        <Text style={styles.name} numberOfLines={1}>
          {title}
        </Text>
      </TouchableWithoutFeedback>
      {type !== WorkItemType.teaching && !!item.finishTime && (
        <Text style={styles.line}>{formatDate(item.finishTime, 'yyyyMMdd  HH:mm之前提交')}</Text>
      )}
      {isPublish === 0 && (
        <Text style={styles.line} numberOfLines={1}>
          当前作业 {publishedClasses(item).join(' ')}
        </Text>
      )}
      {!!item.qbName && <Text style={cardStyles.bank}>{item.qbName}</Text>}
      {funs.length > 0 && <WorkFunRow funs={funs} />}
    </View>
  );
}

/**
 * `open` comes after `tag` in the style arrays and so overrides its green; it marks what is still
 * to be done, including 批改中.
 */
const styles = StyleSheet.create({
  state: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.disabled,
  },
  tag: {
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: '#12A573',
    color: '#12A573',
    fontSize: 12,
    lineHeight: 18,
  },
  open: { borderColor: colors.hint, color: colors.hint },
  score: { fontSize: 16, fontWeight: 'bold', color: colors.danger },
  name: { paddingVertical: 12, fontSize: 16, fontWeight: 'bold', color: colors.text },
  line: { height: 25, fontSize: 13, color: colors.hint },
});
