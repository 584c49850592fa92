/*
 * Shows a work's name above a row of its classes and keeps the choice of class in the report
 * slice. `useReportClass` gives the chosen id and the classes; the effect fills in the first class
 * where one is needed and copies the names that go with the choice to the store. A press on a chip
 * or in the menu dispatches only an id, and the class name follows once the new choice is
 * rendered.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ReportedWork } from '@/domain/reports/workReports';
import { navigate } from '@/nav/navigation';
import { changeSelectClassId, changeSelectClassName, changeSelectSubName } from '@/store/slices/report';
import { dispatch } from '@/store/store';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { ChipRow } from '@/ui/chips/ChipRow';
import { ClassMenu } from '@/ui/chips/ClassMenu';
import { colors } from '@/ui/colors';
import { shijian } from '@/ui/images';
import { ListStateLine } from '@/ui/lists/ListStateLine';
import { useReportClass } from './useReportClass';

interface ReportTitleProps {
  work: ReportedWork;
  /**
   * Adds an entry for all classes if there are several, and leaves an empty choice empty instead
   * of filling in the first class.
   */
  allClassEnabled?: boolean;
  /** Offers the report of the time used. */
  showText?: boolean;
}

/**
 * Its undefined `classId` matches an empty choice, so `find` selects it then. Being one constant,
 * it doesn't set off the effect at every render as a new object would.
 */
const allClasses = { classId: undefined, className: '全部班级' };
/**
 * The entry for all classes counts too: three classes and that entry make four and bring the menu.
 */
const mostWithoutMenu = 3;

/** The work's name, and the choice of the class that every open report shows. */
export function ReportTitle({ work, allClassEnabled, showText }: ReportTitleProps) {
  const { ctchClassId, links } = useReportClass(work);
  const [isByMenu, setIsByMenu] = useState(false);
  const [first] = links.list;
  const entries = allClassEnabled && links.list.length > 1 ? [allClasses, ...links.list] : links.list;
  const selected = entries.find(({ classId }) => classId === ctchClassId);

  // Where the first class has to be filled in, the first pass stores its id and an empty name; the
  // render that follows finds `selected`, and the second pass stores its name.
  useLayoutEffect(() => {
    if (!ctchClassId && !allClassEnabled && first) dispatch(changeSelectClassId(first.classId));
    // Also without a class: a spreadsheet must not be named after that of an earlier report.
    dispatch(changeSelectClassName(selected?.className ?? ''));
    dispatch(changeSelectSubName(first?.questionBankDomain?.name ?? ''));
  }, [ctchClassId, allClassEnabled, first, selected]);

  function choose(index: number, byMenu: boolean) {
    setIsByMenu(byMenu);
    dispatch(changeSelectClassId(entries[index]?.classId));
  }
  // -1 while nothing is selected: no chip is marked then, and the menu gets 0.
  const index = entries.findIndex((entry) => entry === selected);
  return (
    <>
      <ReportStudentTitle work={work} showText={showText} />
      {/* Without a class the report itself waits for the classes, and says so. */}
      {ctchClassId && !first && links.isError ? (
        <ListStateLine query={links} style={styles.failure} />
      ) : (
        <ChipRow
          items={entries}
          nameOf={({ className }) => className}
          isSelected={(_, place) => place === index}
          onPress={(_, place) => choose(place, false)}
          chosenAt={isByMenu ? 'start' : 'centre'}
          end={
            entries.length > mostWithoutMenu && (
              <ClassMenu data={entries} index={Math.max(0, index)} onChangeIndex={(place) => choose(place, true)} />
            )
          }
          style={styles.classes}
        />
      )}
    </>
  );
}

const ReportStudentTitle = ({ work, showText }: ReportTitleProps) => (
  <View style={styles.line}>
    <Text numberOfLines={1} style={styles.title}>
      {work.name}
    </Text>
    {showText && (
      <SmallButton look="tinted" icon={shijian} title="用时汇总" onPress={() => navigate('TimeSummary', { ...work })} />
    )}
  </View>
);

const styles = StyleSheet.create({
  line: { height: 54, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, fontSize: 17, fontWeight: 'bold', color: colors.text },
  failure: { lineHeight: 36, paddingHorizontal: 16, paddingBottom: 0 },
  classes: { height: 36 },
});
