/*
 * Lists students in a sheet so that the teacher can switch to another. The tab index picks a
 * commit status, and the grid shows the students of `data` who have it, each with a badge telling
 * whether marking is still due. Choosing a tab changes the sheet's own index and reports it to the
 * owner; choosing a student closes the sheet before `onIndexChanged` runs.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { alignedLabel } from '@/domain/classes/studentLabel';
import { Check, Commit, type StudentWriteDetail } from '@/domain/marking/students';
import type { PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';

interface PopStuWorkStatusListProps extends PopupProps {
  data: StudentWriteDetail[];
  /** The student being marked. */
  stuId: string;
  isPort: boolean;
  /** Offers both tabs. */
  showAllStu: boolean;
  typeIndex: number;
  typeOnpress: (typeIndex: number) => void;
  /** Once the sheet has closed. */
  onIndexChanged: (student: StudentWriteDetail) => void;
}

/**
 * `typeIndex` is a position in this list, for the titles as well as the filter, so the order must
 * match what the owner passes in.
 */
const tabs = [
  { title: '已提交', commitStatus: Commit.handedIn },
  { title: '未提交', commitStatus: Commit.missing },
];

export function PopStuWorkStatusList(props: PopStuWorkStatusListProps) {
  const { data, stuId, isPort, showAllStu, typeOnpress, onIndexChanged, hide, hideThen } = props;
  // The prop gives only the starting tab; a later change of it doesn't move an open sheet.
  const [typeIndex, setTypeIndex] = useState(props.typeIndex);
  function chooseTab(index: number) {
    setTypeIndex(index);
    typeOnpress(index);
  }
  function entry(student: StudentWriteDetail) {
    const isCurrent = student.studentId === stuId;
    // Partly marked work still counts as waiting; a status other than these two gets the green
    // badge.
    const waits = student.checkStatus === Check.unmarked || student.checkStatus === Check.partly;
    // Three cells of 33.33% make 99.99% and stay on one line, where a slightly larger share would
    // wrap the third. Otherwise 20% gives five to a line.
    return (
      <View key={student.studentId} style={[styles.cell, { width: isPort ? '33.33%' : '20%' }]}>
        <TouchableWithoutFeedback
          accessibilityState={{ selected: isCurrent }}
          onPress={() => hideThen(() => onIndexChanged(student))}
        >
          <View style={[styles.pill, isCurrent && styles.chosen]}>
            <Text numberOfLines={2} style={[styles.text, isCurrent && styles.white]}>
              {alignedLabel(student)}
            </Text>
            <View style={[styles.badge, { backgroundColor: waits ? '#FFA700' : '#4BBD2A' }]}>
              <Text allowFontScaling={false} style={styles.badgeText}>
                {waits ? '未批' : '已批'}
              </Text>
            </View>
          </View>
        </TouchableWithoutFeedback>
      </View>
    );
  }
  // The filter applies even when the tabs are hidden: the list then stays with the status of the
  // starting index.
  return (
    <SheetFrame title="切换学生" hide={hide} style={{ height: isPort ? 435 : 343 }}>
      {showAllStu && (
        <Segments
          titles={tabs.map(({ title }) => title)}
          index={typeIndex}
          onPress={chooseTab}
          selectColor={colors.primary}
          style={styles.tabs}
        />
      )}
      <ScrollView contentContainerStyle={styles.grid}>
        {data.filter(({ commitStatus }) => commitStatus === tabs[typeIndex]?.commitStatus).map(entry)}
      </ScrollView>
    </SheetFrame>
  );
}

/**
 * `as const` keeps the literal types that the style types ask for; plain strings would be refused
 * once spread below.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * The badge rises 14 above its pill, into the grid's top padding of 20 or the 25 left below the
 * line before, so both must stay larger than that.
 */
const styles = StyleSheet.create({
  tabs: { width: 140, alignSelf: 'center' },
  grid: { paddingTop: 20, paddingHorizontal: 16, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { alignItems: 'center', marginBottom: 25 },
  pill: {
    ...centred,
    width: 82,
    minHeight: 28,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 14,
    backgroundColor: colors.line,
  },
  chosen: { backgroundColor: colors.primary },
  text: { fontSize: 13, lineHeight: 14, color: colors.text, textAlign: 'center' },
  white: { color: colors.white },
  badge: { ...centred, position: 'absolute', top: -14, right: -20, width: 41, height: 19, borderRadius: 10 },
  badgeText: { fontSize: 11, color: colors.white },
});
