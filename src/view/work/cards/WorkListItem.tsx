/*
 * Shows a teacher one work, with buttons to publish it, open its report and see the strokes, and a
 * row of counts that leads to the details. Each action receives the whole card, and `workKeys`
 * reduces its item to the keys that the routes and publishing need. `isReportedOn` governs
 * publishing, the report and the counts alike. The card also watches touches on their way down, in
 * order to close a swiped row.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isReportedOn, isUnlaid, publishedClasses, publishState, workKeys, workName } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { Toast } from '@/popup/Toast';
import { publishToClasses } from '@/service/publishing/publishToClasses';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Card, cardStyles, CardTitle } from '@/ui/cards/Card';
import { colors } from '@/ui/colors';
import { Tag } from '@/ui/content/Tag';
import { work_fun_images } from '@/ui/images';
import { closeSwipeRow } from '@/ui/rows/SwipeRow';
import { cardMenu } from './cardMenu';
import { useOffered, type NamedCardWork, type WorkAction } from './cardWork';
import { previewWork } from './openDocument';
import { WorkFunRow } from './WorkFunRow';

/**
 * The parameters shared by the report and the strokes. `classId` comes last, so the class the card
 * is shown for prevails over one among the keys.
 */
const paramsOf = ({ item, type, name, classId }: NamedCardWork) => ({ name, ...workKeys(item, type), classId });

/**
 * The title is taken from the item, not from the card's `name`. For `isExtendTemplate` the item's
 * own value wins even when it is 0 or false; only null or undefined falls through to the question
 * bank.
 */
const publish = ({ item, type, classId }: NamedCardWork) =>
  publishToClasses({
    ...workKeys(item, type),
    title: workName(item),
    classId,
    isExtendTemplate: item.isExtendTemplate ?? item.userQuestionBankDomain?.isExtendTemplate,
  });

function showStrokes(card: NamedCardWork) {
  // Strokes need a work laid with the code; for an unlaid one a message takes the place of the
  // screen.
  if (isUnlaid(card.item)) Toast.error('作业未铺智能码，没有师生笔迹');
  else navigate('TeaPenStrokes', { ...paramsOf(card), isPublish: publishState(card.item) });
}

/**
 * Adapts the test on an item to the card that `isOffered` receives.
 */
const isReported = ({ item }: NamedCardWork) => isReportedOn(item);

/**
 * A work that isn't reported on keeps only 师生笔迹, which `WorkFunRow` then puts at the right end.
 */
const buttons: WorkAction<NamedCardWork>[] = [
  { name: '发布班级', icon: work_fun_images[0], isOffered: isReported, run: publish },
  {
    name: '答题报告',
    icon: work_fun_images[1],
    isOffered: isReported,
    run: (card) => navigate('ClassReport', paramsOf(card)),
  },
  { name: '师生笔迹', icon: work_fun_images[2], run: showStrokes },
];

/**
 * Pairs a label with the field of the item that holds its number. `as const` keeps the field names
 * as literal types, without which `item[field]` couldn't be checked.
 */
const counters = [
  ['发布', 'publishCount'],
  ['已交', 'commitCount'],
  ['已批', 'checkCount'],
] as const;

/**
 * The whole row is one touch target, so the three counts lead to the same screen.
 */
const CountRow = ({ item, type, name, classId }: NamedCardWork) => (
  <TouchableWithoutFeedback onPress={() => navigate('WorkCount', { name, classId, item: workKeys(item, type) })}>
    <View style={styles.counts}>
      {counters.map(([title, field]) => (
        <Text key={field} style={styles.count}>
          {title}
          <Text style={styles.number}>{item[field]}</Text>人
        </Text>
      ))}
    </View>
  </TouchableWithoutFeedback>
);

/** A touch of any card closes the row that stands open, and goes on to what it touched. */
function closeOpenRow() {
  closeSwipeRow();
  // True would make the card itself the responder, and the buttons inside it would never get the
  // touch.
  return false;
}

/**
 * Created once at module level, so that the menu keeps its component type, and its state, from
 * render to render.
 */
const Menu = cardMenu(() => import('./WorkMenu'));

interface WorkListItemProps extends NamedCardWork {
  isHome?: boolean;
}

/** The teacher's card of one work. */
export const WorkListItem = memo(function WorkListItem({ isHome, ...card }: WorkListItemProps) {
  // `isHome` was split off above, so `card` holds just what the actions, the menu and the counts
  // take.
  const { item, name, classId } = card;
  const funs = useOffered(buttons, card);
  // The counts need a class to count in and a work that is reported on, and are left out on the
  // home screen. The line with the classes depends on `publishState` being 0 instead, so either
  // can appear without the other.
  return (
    <Card name={name} onStartShouldSetResponderCapture={closeOpenRow} style={cardStyles.tight}>
      <View style={styles.head}>
        <TouchableWithoutFeedback onPress={() => previewWork(card)}>
          <View style={styles.titles}>
            {publishState(item) === 0 && (
              <Text style={styles.classes}>当前作业 {publishedClasses(item).join(' ')}</Text>
            )}
            <CardTitle style={styles.name}>{name}</CardTitle>
          </View>
        </TouchableWithoutFeedback>
        <Menu {...card} />
      </View>
      {!isHome && !!classId && isReportedOn(item) && <CountRow {...card} />}
      <Tag tone="grey" text={item.qbName} style={styles.bank} />
      <WorkFunRow funs={funs} />
    </Card>
  );
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  titles: { flex: 1 },
  classes: { marginTop: 12, fontSize: 14, lineHeight: 20, color: colors.primary },
  bank: { alignSelf: 'flex-start', maxWidth: '100%' },
  name: { marginVertical: 12 },
  counts: { height: 34, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: { fontSize: 14, color: colors.secondary },
  number: { paddingHorizontal: 4, fontWeight: 'bold', color: colors.primary },
});
