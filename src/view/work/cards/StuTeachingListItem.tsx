/*
 * Shows a student one work with its state, its score where that may be seen, and the buttons to
 * report, submit and mark wrong questions. `studentsWork` turns the raw item into the fields that
 * the card displays and that the routes receive as parameters. The buttons pass through
 * `useOffered`, which binds them to this card, and `WorkFunRow` lays them out. The menu comes from
 * a separate module.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useIsShowStudentScore } from '@/api/account/organs';
import { WorkItemType } from '@/config/constants';
import { figure } from '@/domain/reports/figure';
import { formatDate, timeOf } from '@/domain/time/time';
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
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { work_fun_images } from '@/ui/images';
import { cardMenu } from './cardMenu';
import { useOffered, type CardWork, type WorkAction } from './cardWork';
import { previewWork } from './openDocument';
import { pickQuestions } from './pickQuestions';
import { WorkFunRow } from './WorkFunRow';

function submit({ item, type }: CardWork) {
  const work = studentsWork(item, type);
  const refusal = submitRefusal(item);
  // A refusal stops the student only when `commitStatus` isn't 0. With 0 the screen opens in spite
  // of it, but with `submitEnable` false.
  if (refusal && work.commitStatus !== 0) Toast.error(refusal);
  else navigate('SubmitWork', { ...work, submitEnable: !refusal });
}

function pickWrongQuestions(card: CardWork) {
  // The check is made at the touch, against the device's clock, so a card that stays on view past
  // the start time needs no new render to let the student in.
  if (timeOf(card.item.startTime) > Date.now()) Toast.error('当前试卷还未到发布时间，不能进行勾选错题。');
  else pickQuestions(card);
}

/**
 * The order here is the order in the row, from left to right.
 */
const buttons: WorkAction[] = [
  {
    name: '答题报告',
    icon: work_fun_images[1],
    run: ({ item, type }) => navigate('StuWorkReport', { ...studentsWork(item, type), submitEnable: true }),
  },
  { name: '无笔提交', icon: work_fun_images[0], run: submit },
  { name: '勾选标错', icon: work_fun_images[3], run: pickWrongQuestions },
];

/**
 * Made once, outside the component: a call inside would give a new component type on each render,
 * and React would mount the menu anew. The import is passed as a function, so it isn't started by
 * this line itself.
 */
const Menu = cardMenu(() => import('./StuWorkMenu'));

/** The student's card of one work. */
export default memo(function StuTeachingListItem(card: Pick<CardWork, 'type' | 'item'>) {
  const { item, type } = card;
  const { title, checkStatus, commitStatus, isPublish } = studentsWork(item, type);
  const { studentShowScoreEnabled } = useIsShowStudentScore();
  // Before anything is marked there is no score, and "0分" would be read as one.
  const hasScore = commitStatus === 0 && (checkStatus !== unmarked || !!item.userTotalScore);
  // Three things must agree: the school's setting, the presence of a score, and the work's own
  // setting, where only 1 hides it and a missing `qbrClassSet` doesn't. An unmarked work with
  // `commitStatus` 0 and a total of 0 shows nothing; with a total of 12 it shows the score, since
  // a total above zero counts even before marking.
  const showsScore = studentShowScoreEnabled && hasScore && item.qbrClassSet?.isShowScore !== 1;
  const funs = useOffered(buttons, card);
  // An item with `isClone` 3 loses the whole state line, and with it the menu as well as the tags
  // and the score. The line with the classes appears only when `isPublish` is 0, and the deadline
  // only outside teaching and when one is set.
  return (
    <Card name={title} style={cardStyles.tight}>
      {item.isClone !== 3 && (
        <View style={styles.state}>
          <Tag isOutlined tone={commitStatus > 0 ? 'grey' : 'green'} text={commitTitles[commitStatus]} />
          <Tag isOutlined tone={checkStatus > 0 ? 'grey' : 'green'} text={checkTitles[checkStatus]} />
          {showsScore && <Text style={styles.score}>{figure(item.userTotalScore)}分</Text>}
          <View style={styles.gap} />
          <Menu {...card} />
        </View>
      )}
      <TouchableWithoutFeedback onPress={() => previewWork(card)}>
        <CardTitle style={styles.name}>{title}</CardTitle>
      </TouchableWithoutFeedback>
      {type !== WorkItemType.teaching && !!item.finishTime && (
        <Text style={styles.line}>{formatDate(item.finishTime, 'yyyyMMdd  HH:mm之前提交')}</Text>
      )}
      {isPublish === 0 && (
        <Text style={styles.line} numberOfLines={1}>
          当前作业 {publishedClasses(item).join(' ')}
        </Text>
      )}
      <Tag tone="grey" text={item.qbName} style={styles.bank} />
      {funs.length > 0 && <WorkFunRow funs={funs} />}
    </Card>
  );
});

/**
 * In the state line, `gap` takes up the free width and so pushes the menu to the right end,
 * whether or not a score stands before it.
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
  gap: { flex: 1 },
  score: { fontSize: 16, fontWeight: 'bold', color: colors.danger },
  bank: { alignSelf: 'flex-start', maxWidth: '100%' },
  name: { paddingVertical: 12 },
  line: { height: 25, fontSize: 13, color: colors.hint },
});
