import { memo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { useIsShowStudentScore } from '@/api/account/organs';
import { WorkItemType } from '@/config/constants';
import { formatDate } from '@/domain/time/time';
import {
  checkTitles,
  commitTitles,
  publishedClasses,
  studentsWork,
  submitRefusal,
  unmarked,
} from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { work_fun_images } from '@/ui/images';
import { cardMenu } from './cardMenu';
import { cardStyles } from './cardStyles';
import { useOffered, type CardWork, type WorkAction } from './cardWork';
import { previewWork } from './openDocument';
import { pickQuestions } from './pickQuestions';
import { WorkFunRow } from './WorkFunRow';

/** Neither handed in nor marked. */
const withoutState = 3;

function submit({ item, type }: CardWork) {
  const work = studentsWork(item, type);
  const refusal = submitRefusal(item);
  if (refusal && work.commitStatus !== 0) Toast.error(refusal);
  else navigate('SubmitWork', { ...work, submitEnable: !refusal });
}

function pickWrongQuestions(card: CardWork) {
  if ((card.item.startTime ?? 0) > Date.now()) Toast.error('当前试卷还未到发布时间，不能进行勾选错题。');
  else pickQuestions(card);
}

const buttons: WorkAction[] = [
  {
    name: '答题报告',
    icon: work_fun_images[1],
    run: ({ item, type }) => navigate('StuWorkReport', { ...studentsWork(item, type), submitEnable: true }),
  },
  { name: '无笔提交', icon: work_fun_images[0], run: submit },
  { name: '勾选标错', icon: work_fun_images[3], run: pickWrongQuestions },
];

const Menu = cardMenu(() => import('./StuWorkMenu'));

type StuTeachingListItemProps = Pick<CardWork, 'type' | 'item'> & { style?: StyleProp<ViewStyle> };

/** The student's card of one work. */
export default memo(function StuTeachingListItem({ style, ...card }: StuTeachingListItemProps) {
  const { item, type } = card;
  const { title, checkStatus, commitStatus, isPublish } = studentsWork(item, type);
  const { studentShowScoreEnabled } = useIsShowStudentScore();
  // Before anything is marked there is no score, and "0分" would be read as one.
  const hasScore = commitStatus === 0 && (checkStatus !== unmarked || !!item.userTotalScore);
  const showsScore = studentShowScoreEnabled && hasScore && item.qbrClassSet?.isShowScore !== 1;
  const funs = useOffered(buttons, card);
  return (
    <View role="group" aria-label={title} style={[cardStyles.card, style]}>
      {item.isClone !== withoutState && (
        <View style={styles.state}>
          <Text style={[styles.tag, commitStatus > 0 && styles.open]}>{commitTitles[commitStatus]}</Text>
          <Text style={[styles.tag, checkStatus > 0 && styles.open]}>{checkTitles[checkStatus]}</Text>
          {showsScore && <Text style={styles.score}>{item.userTotalScore ?? 0}分</Text>}
          <View style={styles.gap} />
          <Menu {...card} />
        </View>
      )}
      <TouchableWithoutFeedback onPress={() => previewWork(card)}>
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
});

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
  gap: { flex: 1 },
  score: { fontSize: 16, fontWeight: 'bold', color: colors.danger },
  name: { paddingVertical: 12, fontSize: 16, fontWeight: 'bold', color: colors.text },
  line: { height: 25, fontSize: 13, color: colors.hint },
});
