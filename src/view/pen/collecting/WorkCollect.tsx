/*
 * Shows one class as a table of students, lets the teacher choose some and starts collecting from
 * their pens. Pens from the store and students from a query are dispatched into the `work_collect`
 * slice, and the table is drawn from what that slice holds. The choice and the progress of a
 * collection are dispatched to the same slice, so the table, the header button and `useCollection`
 * meet there and not through props. While a pass runs, the ways out of the screen are guarded.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useStudentsSmartPenByClassId } from '@/api/pens/pens';
import type { SmartPen } from '@/domain/pens/pen';
import { toggled } from '@/domain/toggled';
import { NavBack } from '@/nav/NavBack';
import { goBack, navigate } from '@/nav/navigation';
import { useScreenBackKey } from '@/nav/useScreenBackKey';
import { penLogKey } from '@/pen/penService';
import { confirm } from '@/popup/confirm';
import { useAutoScan } from '@/service/pen/useAutoScan';
import { useSetStudentsSmartPenByClassId } from '@/service/pen/useSetStudentsSmartPenByClassId';
import { isDev } from '@/store/serverType';
import { changeData, changeSelectIndex, reset, StatusType, type CollectRow } from '@/store/slices/workCollect';
import { useDispatch, useSelector } from '@/store/store';
import { Button } from '@/ui/buttons/Button';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { columnWidths } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { useCollection } from './useCollection';
import { collectionRowHeight, WorkCollectionItem, WorkCollectionTitle } from './WorkCollectionItem';
import { WorkCollectionRight } from './WorkCollectionRight';

/** A scan that goes on reports the same pens again and again. */
const areSame = (some: SmartPen[], others: SmartPen[]) =>
  some.length === others.length && some.every(({ mac }, place) => mac === others[place]!.mac);

/** The students of a class as the scan and the collection show them. */
function useRows(classId?: string): CollectRow[] {
  // The slice is filled in an effect, so the first render still gets whatever it held before.
  // Clearing it when the screen goes keeps one visit's rows out of the next.
  const dispatch = useDispatch();
  // With `areSame` the old array is kept while the macs and their order stay equal, so a repeated
  // report causes no `changeData`. A and B followed by A and B is no change; B and A is one, and
  // so is a third pen.
  const pens = useSelector(({ smart_pen }) => smart_pen.pens, areSame);
  const students = useSetStudentsSmartPenByClassId(classId);
  useEffect(() => void dispatch(changeData({ pens, data: students })), [dispatch, pens, students]);
  useEffect(() => () => void dispatch(reset()), [dispatch]);
  return useSelector(({ work_collect }) => work_collect.data);
}

async function leave(isCollecting: boolean) {
  // Without a running pass the question is skipped. Going back unmounts the screen, and the
  // cleanup in `useCollection` then stops the collecting. While a result is shown `isCollecting`
  // is false, so nothing is asked then either.
  if (!isCollecting || (await confirm({ title: '收作业进行中确定要退出？' }))) goBack();
}

/** Leaving ends a collection, so it is asked about first. */
function useLeaving(isCollecting: boolean) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  // The header's closures hold the value of `isCollecting` they were made with, so the options are
  // set again whenever it changes. A layout effect does this before the screen is painted.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: () => <NavBack canGoBack onPress={() => void leave(isCollecting)} />,
      headerRight: () => <WorkCollectionRight />,
      gestureEnabled: !isCollecting,
    });
  }, [navigation, isCollecting]);
  useScreenBackKey(() => {
    if (isCollecting) void leave(isCollecting);
    return isCollecting;
  });
}

/**
 * The states whose pens go into a new collection. Rows already submitted or failed go along with
 * the selected ones; `nomal`, `unSearch` and `unBind` stay out.
 */
const collected = new Set([StatusType.select, StatusType.loading, StatusType.submited, StatusType.failure]);

/** Collects the homework that the pens of a class keep. */
export default function WorkCollect() {
  const dispatch = useDispatch();
  const managed = useManagedClasses();
  const classes = managed.data ?? [];
  const [chosenId, chooseClass] = useState<string>();
  // Falls back to the first class when nothing is chosen yet or the chosen one is no longer in the
  // list. It is undefined while there are no classes.
  const classId = (classes.find(({ id }) => id === chosenId) ?? classes[0])?.id;
  // Needed here only for the state of its request, which the empty list shows; the rows themselves
  // come from `useRows`.
  const members = useStudentsSmartPenByClassId(classId);
  const rows = useRows(classId);
  const chosen = useSelector(({ work_collect }) => work_collect.selectIndex);
  const { isCollecting, start } = useCollection();
  const list = useRef<FlatList>(null);
  useAutoScan();
  useLeaving(isCollecting);

  // The last row that is loading, or -1 for none, which the effect skips. As the effect depends on
  // the index alone, other changes to the rows don't pull the list back from where the teacher has
  // scrolled. Jumping to a row that isn't drawn yet works because `getItemLayout` can tell its
  // offset: with rows of 48, row 10 begins at 480.
  const current = rows.findLastIndex(({ status }) => status === StatusType.loading);
  useEffect(() => {
    if (current >= 0) list.current?.scrollToIndex({ index: current, viewPosition: 0.5 });
  }, [current]);

  // `chosen` holds `userOrStudentId` values and not row positions, whatever `selectIndex`
  // suggests.
  const toggle = ({ userOrStudentId: id }: CollectRow) => dispatch(changeSelectIndex(toggled(chosen, id)));
  // Filters and maps in one go: a selected row with a mac gives one entry, a row without a mac
  // gives none. The order of the rows is kept, and `useCollection` marks the first pen as running
  // before the collecting itself begins.
  const macs = rows.flatMap(({ mac, status }) => (mac && collected.has(status) ? [mac] : []));
  return (
    <View style={styles.page}>
      <ChipRow
        items={classes}
        isSelected={({ id }) => id === classId}
        onPress={({ id }) => chooseClass(id)}
        style={styles.classes}
      />
      <WorkCollectionTitle />
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={({ userOrStudentId }) => userOrStudentId}
        getItemLayout={(_, index) => ({ length: collectionRowHeight, offset: collectionRowHeight * index, index })}
        renderItem={({ item, index }) => <WorkCollectionItem item={item} index={index} onPress={toggle} />}
        ListEmptyComponent={<ListState query={[managed, members]} />}
      />
      <View style={styles.buttons}>
        <Button
          title="收作业"
          enabled={chosen.length > 0 && macs.length > 0}
          onPress={() => classId && start(classId, macs)}
          containStyle={styles.button}
        />
        {isDev && (
          <Button title="log" enabled onPress={() => navigate('Log', { key: penLogKey })} containStyle={styles.log} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  classes: { flexShrink: 0 },
  buttons: { padding: 12, flexDirection: 'row', justifyContent: 'center', gap: 12 },
  button: { flex: 1, maxWidth: columnWidths.form },
  log: { width: 80 },
});
