/*
 * Shows the teacher's controls for a lecture: chips of the cast students, chips of the questions,
 * the chosen question, and the class list with a member's answer. Touches don't set local state:
 * they build a new record from the latest one and hand it to `changeScreen`, and the view then
 * follows the records it subscribes to. The question follows the latest record, the class and the
 * cast students the live one. An effect picks the first question when the record names none, and
 * leaving the screen runs `leaveScreen`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Image, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { ScreenQbtsKey, useQueryScreenQbts, type ScreenQuestion } from '@/api/lessons/screens';
import { classOnShow, lecturing, type ScreenStudent } from '@/domain/lessons/screen';
import { goBack } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { confirm } from '@/popup/confirm';
import { changeScreen, leaveScreen } from '@/service/sharedScreen/changes';
import { latestRecord, useLatestRecord, useLiveRecord } from '@/service/sharedScreen/liveRecord';
import { invalidate } from '@/store/queryClient';
import { isDev } from '@/store/serverType';
import { useSelector } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { TopicView } from '@/ui/content/TopicView';
import { clear_icon, turn_off_all, with_screen_open } from '@/ui/images';
import { column, useColumnWidth } from '@/ui/layout/column';
import { MoveView } from '@/ui/layout/MoveView';
import { ListState } from '@/ui/lists/ListState';
import { stripsHeight, WithScreenClassList } from './WithScreenClassList';

/**
 * Both the size of the button's image and the distance it is lifted above the class strips, so the
 * two change together.
 */
const openSize = 64;

const CastRow = ({ cast, takeOff }: { cast: ScreenStudent[]; takeOff: (student: ScreenStudent) => void }) => (
  <View style={styles.castRow}>
    <Text style={[styles.text, styles.castTitle]}>已投</Text>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.casts}>
      {cast.map((student) => (
        <View key={student.id} style={styles.cast}>
          <Text style={styles.text}>{student.name}</Text>
          <ButtonImage
            source={clear_icon}
            accessibilityLabel={`取消投屏${student.name}`}
            style={styles.clearIcon}
            containerStyle={styles.clear}
            onPress={() => takeOff(student)}
          />
        </View>
      ))}
    </ScrollView>
  </View>
);

/**
 * A component of its own, so that a change in the number of pens doesn't by itself render the
 * whole screen again.
 */
const PenCount = () => (
  <Text style={styles.count}>{useSelector(({ with_screen }) => with_screen.collectMacs.length)}</Text>
);

/** The teacher's remote control for a lecture on the shared screen. */
export default function WithScreen() {
  const live = useLiveRecord();
  const classesRead = useManagedClasses();
  const classes = classesRead.data ?? [];
  const classId = classOnShow(classes, live);
  const latest = useLatestRecord();
  const query = useQueryScreenQbts(latest);
  const questions = query.data?.dataList;
  // Undefined while the questions load, and also when the record names a question that the loaded
  // list lacks; `followRecord` tells these cases apart.
  const selected = questions?.find(({ id }) => id === latest.qbtId);

  // Reads the record at the moment of the touch rather than at the last render, so that a change
  // builds on what was chosen just before. The class is worked out again from that same record,
  // and replaces the one it names.
  const latestInClass = () => ({ ...latestRecord(), classId: classOnShow(classes, latestRecord()) });
  const showQuestion = ({ id }: ScreenQuestion) => changeScreen(lecturing.showQuestion(latestInClass(), id));
  // Does nothing while there are no questions or when the chosen one is in the list. As an effect
  // event it sees the values of the last render without being a dependency of the effect that
  // calls it.
  const followRecord = useEffectEvent(() => {
    if (!questions?.[0] || selected) return;
    // The record names a question that isn't in the list, so the list is out of date and is read
    // again. Choosing the first question here would override a choice already made.
    if (latest.qbtId) invalidate(ScreenQbtsKey);
    else showQuestion(questions[0]);
  });
  // Runs again when a new list arrives or another question is chosen, the two things that can
  // change the outcome.
  useEffect(() => followRecord(), [questions, latest.qbtId]);
  // The effect does nothing on mount: it returns `leaveScreen` as its cleanup, which runs on
  // unmount.
  useEffect(() => leaveScreen, []);

  // The record is read only after the answer to the dialog, so changes that came while it stood
  // open are kept. Without a list of students, `takeOff` is asked for no one in particular.
  async function closeAll() {
    if (await confirm({ title: '确定要关闭全部吗？' })) changeScreen(lecturing.takeOff(latestInClass()));
  }
  useHeaderButton('一键关闭', () => void closeAll(), turn_off_all);

  // The lowest place the button may take. In a window 800 high it is 450. With the classes at 300
  // the answer starts at 300 + 88 = 388, which is within reach, so the button stands at 388. With
  // the classes at 400 the answer starts at 488, too low, so the button goes to 400 - 64 = 336,
  // above the strips.
  const lowest = useWindowDimensions().height - 350;
  // Measured by `onLayout` as the height of everything above the class list, so it grows with the
  // cast row and a long question. It is 0 until the first layout.
  const [classesTop, setClassesTop] = useState(0);
  const answerTop = classesTop + stripsHeight;
  /** Over the answer, or over a question that is so long that the answer is out of reach. */
  const openTop = answerTop <= lowest ? answerTop : classesTop - openSize;
  // Less 16 on either side, which matches the horizontal margin of the question.
  const width = useColumnWidth('list') - 32;
  const cast = live.screenStrokeDomains;
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={column.list}>
        <View onLayout={({ nativeEvent }) => setClassesTop(nativeEvent.layout.height)}>
          {cast.length > 0 && (
            <CastRow cast={cast} takeOff={(student) => changeScreen(lecturing.takeOff(latestInClass(), [student]))} />
          )}
          {!!questions?.length && (
            <ChipRow
              look="plainBox"
              items={questions}
              nameOf={({ questionNumber }) => questionNumber}
              isSelected={(question) => question === selected}
              onPress={showQuestion}
              style={styles.questions}
            />
          )}
          {selected && <TopicView html={selected.showQbtContent} maxWidth={width} containerStyle={styles.question} />}
          {(!questions?.length || classes.length === 0) && (
            <ListState
              query={[query, classesRead]}
              emptyTitle={questions?.length ? '暂无班级' : '暂无题目'}
              style={styles.state}
            />
          )}
        </View>
        {classes.length > 0 && <WithScreenClassList classes={classes} classId={classId} maxWidth={width - 1} />}
      </ScrollView>
      <MoveView initTop={openTop} minTop={0} maxTop={lowest} accessibilityLabel="选择讲题内容" onPress={goBack}>
        <Image source={with_screen_open} style={styles.open} />
      </MoveView>
      {isDev && <PenCount />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.white },
  text: { fontSize: 14, color: colors.text },
  castRow: { height: 64, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  // However many names stand beside it.
  castTitle: { flexShrink: 0 },
  casts: { height: 64, paddingHorizontal: 16, gap: 16, alignItems: 'center' },
  cast: { paddingHorizontal: 18, paddingVertical: 6, borderRadius: 16, backgroundColor: colors.tint },
  clear: { position: 'absolute', top: -12, left: -10, width: 29, height: 29 },
  clearIcon: { width: 21, height: 21 },
  questions: { height: 60 },
  state: { width: '100%' },
  question: { marginHorizontal: 16, marginBottom: 12 },
  open: { width: openSize, height: openSize },
  count: {
    position: 'absolute',
    top: 300,
    right: 8,
    width: 24,
    borderRadius: 12,
    pointerEvents: 'none',
    lineHeight: 24,
    fontSize: 12,
    textAlign: 'center',
    color: colors.white,
    backgroundColor: colors.danger,
  },
});
