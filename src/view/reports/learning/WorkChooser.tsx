/*
 * The sheets that choose grade, classes and works for the learning report. One component serves
 * three sheets, which differ only in their options. Choices narrow downwards: the grade filters
 * the classes, the chosen classes decide which works are read, and the works are ticked from that
 * list. Everything stays in local state until the confirm button dispatches it to the learnReport
 * slice.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useManagedClasses } from '@/api/classes/classes';
import { useQueryOneGradeClassesQbs } from '@/api/reports/learningReports';
import type { Named } from '@/domain/account/user';
import {
  allOrNone,
  mostWorks,
  withClasses,
  withGrade,
  type Selection,
  type WorkEntry,
} from '@/domain/reports/selection';
import { isAmong, togglePicked } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { PopTitleItem } from '@/popup/rows/PopTitleItem';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { changeSelection } from '@/store/slices/learnReport';
import { dispatch, useSelector } from '@/store/store';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { CheckRow } from '@/ui/rows/CheckRow';
import { ListItemItem } from '@/ui/rows/ListItemItem';

interface ChooserOptions {
  /** Of the read of the classes. */
  queryAppends?: string[];
  /**
   * Puts the chip "全部" before the classes, provided there are some.
   */
  offersAllClasses?: boolean;
  /**
   * Works get check boxes and a button for all of them; otherwise a tap replaces the chosen work.
   */
  picksSeveral?: boolean;
  /** Opens with only the first of the chosen works. */
  keepsFirst?: boolean;
}

/**
 * Recognized by identity, so this very object has to be passed. It never enters the selection:
 * tapping it picks or clears the real classes.
 */
const allClasses = { id: '', name: '全部' };

/** What has gone since it was chosen stands in no list, where it could be taken out. */
const stillOffered = <Item extends Named>(chosen: Item[], offered: Named[] | null | undefined) =>
  offered ? chosen.filter((each) => isAmong(offered, each)) : chosen;

/** Chooses grade, classes and works of the learning report; only "确定" changes them. */
function WorkChooser({
  queryAppends,
  offersAllClasses,
  picksSeveral,
  keepsFirst,
  hide,
  hideThen,
}: ChooserOptions & PopupProps) {
  const stored = useSelector(({ learnReport }) => learnReport);
  // Copied from the store when the sheet mounts; the store's own selection stays untouched until
  // confirming.
  const [picked, setPicked] = useState<Selection>({
    gradeId: stored.gradeId,
    classList: stored.classList,
    works: keepsFirst ? stored.works.slice(0, 1) : stored.works,
  });
  const { gradeId } = picked;
  const { grades } = useLoginUserGradeEditionSubject();
  const managed = useManagedClasses(queryAppends);
  // The read covers more than one grade, hence the filter; the list is empty until it has arrived.
  const classes = managed.data?.filter((each) => each.gradeId === gradeId) ?? [];
  // Derived on each render and checked against all managed classes, not only this grade's. Before
  // they arrive the choice is kept whole, so it isn't lost while loading.
  const classList = stillOffered(picked.classList, managed.data);
  // Follows the chosen classes: each change of classList asks for other works.
  const offered = useQueryOneGradeClassesQbs({ classIds: classList.map(({ id }) => id), gradeId });
  const works = stillOffered(picked.works, offered.data);

  // Toggles start from the filtered classList, so a class that is no longer offered drops out for
  // good with the next tap.
  const pickClass = (each: Named) =>
    setPicked(withClasses(picked, each === allClasses ? allOrNone(classList, classes) : togglePicked(classList, each)));
  // Too many works are refused as a whole with a message, and the earlier choice stands.
  function pickWorks(chosen: WorkEntry[]) {
    if (chosen.length > mostWorks) Toast.error('最多选择10份作业');
    else setPicked({ ...picked, works: chosen });
  }

  // With 3 works offered, 3 chosen turn the button into "取消全选" and 2 leave it at "全选". The first
  // test keeps an empty list from counting as complete.
  const hasAll = works.length > 0 && works.length === offered.list.length;
  // The limit goes along to allOrNone, as pickWorks would otherwise refuse a list that is too
  // long.
  const toggleAll = () => pickWorks(allOrNone(works, offered.list, mostWorks));
  return (
    <SheetFrame
      title="选择作业"
      hide={hide}
      beside={picksSeveral && { title: hasAll ? '取消全选' : '全选', onPress: toggleAll }}
      confirm={{
        enabled: works.length > 0 && classList.length > 0,
        // Stores the filtered lists rather than picked, so what is no longer offered doesn't get
        // back into the store.
        onPress: () => hideThen(() => dispatch(changeSelection({ gradeId, classList, works }))),
      }}
      style={styles.sheet}
    >
      <View style={styles.body}>
        <Choices
          title="年级"
          items={grades}
          isSelected={({ id }) => id === gradeId}
          onPress={({ id }) => setPicked(withGrade(id))}
        />
        <Choices
          title="班级"
          items={offersAllClasses && classes.length > 0 ? [allClasses, ...classes] : classes}
          isSelected={(each) => (each === allClasses ? classList.length === classes.length : isAmong(classList, each))}
          onPress={pickClass}
        />
        <FlatList
          data={offered.list}
          extraData={works}
          keyExtractor={({ id }) => id}
          style={styles.works}
          renderItem={({ item }) =>
            picksSeveral ? (
              <CheckRow
                style={styles.work}
                name={item.name}
                checked={isAmong(works, item)}
                onPress={() => pickWorks(togglePicked(works, item))}
              />
            ) : (
              <ListItemItem name={item.name} isSelected={isAmong(works, item)} onPress={() => pickWorks([item])} />
            )
          }
          ListEmptyComponent={<ListState query={[managed, offered]} emptyTitle="暂无作业数据" style={styles.empty} />}
        />
      </View>
    </SheetFrame>
  );
}

/**
 * Both rows of chips take this shape; the callbacks get the item itself, which the comparison with
 * allClasses relies on.
 */
interface ChoicesProps {
  title: string;
  items: Named[];
  isSelected: (item: Named) => boolean;
  onPress: (item: Named) => void;
}

/**
 * A title with its chips beside it; all props but the title go on to ChipRow.
 */
const Choices = ({ title, ...chips }: ChoicesProps) => (
  <View style={styles.choices}>
    <PopTitleItem title={title} containerStyle={styles.label} />
    <ChipRow look="choice" {...chips} style={styles.chips} />
  </View>
);

/**
 * Binds the options to a sheet of the given name. The popup's props are spread last and carry hide
 * and hideThen.
 */
const chooser = (name: string, options: ChooserOptions) =>
  defineSheet(name, (popup: PopupProps) => <WorkChooser {...options} {...popup} />);

/**
 * Shared by the two sheets that GradePage opens.
 */
const ofGrade = { queryAppends: ['withGrade'], offersAllClasses: true };

/**
 * For the class report: one work, and no chip for all classes.
 */
export const chooseWorkClass = chooser('chooseWorkClassComponentName', {});
export const chooseWork = chooser('chooseWorkComponentName', { ...ofGrade, picksSeveral: true });
/**
 * The sheets share one stored selection, so it may hold several works picked in chooseWork; this
 * one opens with the first alone.
 */
export const chooseWorkSingle = chooser('chooseWorkSingleComponentName', { ...ofGrade, keepsFirst: true });

const styles = StyleSheet.create({
  sheet: { height: 560 },
  body: { ...column.list, flex: 1 },
  choices: { flexDirection: 'row', alignItems: 'center' },
  label: { minWidth: 64 },
  chips: { flex: 1 },
  works: { flex: 1, paddingHorizontal: 4, borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
  empty: { paddingTop: 16 },
  work: { paddingHorizontal: 12 },
});
