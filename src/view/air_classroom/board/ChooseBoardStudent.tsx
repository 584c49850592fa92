/*
 * Shows the current writer on a round chip and opens a popover with class chips and a grid of
 * members. A class chip changes the chosen class in the store, which filters the grid and selects
 * the class for the notebook query. A member goes to the caller's choose function after the
 * popover has closed. Members without a notebook for the work carry a mark that opens an
 * explanation.
 */
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useClassStudentsWithTeacher } from '@/api/classes/classMembers';
import { useQueryStudentsExtendMaskPages } from '@/api/works/workStudents';
import { UserType } from '@/domain/account/user';
import type { ClassStudentWithTeacher } from '@/domain/classes/classMember';
import { noClassId } from '@/domain/classes/organClass';
import { studentLabel } from '@/domain/classes/studentLabel';
import { handlerShowStudentNumb } from '@/domain/text/text';
import { changeChooseClass } from '@/store/slices/airClassroom';
import { dispatch } from '@/store/store';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { ChipRow } from '@/ui/chips/ChipRow';
import { colors } from '@/ui/colors';
import { no_pen } from '@/ui/images/pen';
import { ListState } from '@/ui/lists/ListState';
import { showMarkAlert } from './MarkAlert';
import { logChoice, type BoardMembers } from './useBoardMembers';
import type { BoardWork } from './useBoardPages';

export interface ChooseBoardStudentProps extends BoardMembers {
  /**
   * Supplies the id and kind for the notebook query. It may lack a qbId, in which case the marks
   * do not wait for that query.
   */
  work: BoardWork;
  choose: (member: ClassStudentWithTeacher) => void;
}

/**
 * Upper limit of the popover's width, so the four columns do not stretch across a large screen.
 */
const widest = 520;

function Members({ close, ...props }: ChooseBoardStudentProps & { close: () => void }) {
  // The chosen class comes from the props, not from local state, so it outlives the closing of the
  // popover.
  const { work, classes, classesRead, chosenClass, chosen, choose } = props;
  // Read anew at each opening: somebody may have joined a class late.
  const membersRead = useClassStudentsWithTeacher(classes.map(({ classId }) => classId));
  // Holds the members of all the classes; the grid picks out the chosen one, so changing class
  // needs no new member read.
  const members = membersRead.list;
  // Before a class is chosen, noClassId keeps the list at one entry.
  const classIds = [chosenClass?.classId ?? noClassId];
  // Asks only for the chosen class, as the grid shows only its members. A member is marked when
  // the answer has no entry with the same studentId, so an empty answer marks everyone in the
  // grid.
  const notebooks = useQueryStudentsExtendMaskPages({ qbId: work.qbId, isQbOrQbr: work.isQbOrQbr, classIds });
  // Until the school has answered, nobody is said to lack one.
  const lacksNotebook = (id: string) =>
    (notebooks.isSuccess || !work.qbId) && !notebooks.list.some(({ studentId }) => studentId === id);
  // Covers loading and failure as well as a truly empty result. Both reads are passed on because
  // the members depend on the class list. If only the chosen class is empty, the chips below
  // remain and another class can be picked.
  if (members.length === 0)
    return (
      <ScrollView>
        <ListState query={[classesRead, membersRead]} emptyTitle="暂无班级" style={styles.state} />
      </ScrollView>
    );
  // Selection is compared by member id, but the notebook mark by studentId; the two are not
  // interchangeable.
  return (
    <>
      <ChipRow
        items={classes}
        nameOf={({ className }) => className}
        isSelected={({ classId }) => classId === chosenClass?.classId}
        onPress={(entry) => {
          logChoice(`点击${entry.className}`);
          // The popover stays open here, so a member of the new class can be picked next.
          dispatch(changeChooseClass(entry));
        }}
        style={styles.classes}
      />
      <ScrollView contentContainerStyle={styles.grid}>
        {members
          .filter(({ classId }) => classId === chosenClass?.classId)
          .map((member) => (
            <View key={member.id} style={styles.cell}>
              <TouchableWithoutFeedback
                accessibilityState={{ selected: member.id === chosen?.id }}
                onPress={() => {
                  // Closes first, so the popover is already on its way out when the board changes
                  // to the new writer.
                  close();
                  choose(member);
                }}
              >
                <View style={[styles.member, member.id === chosen?.id && styles.chosenMember]}>
                  <Text numberOfLines={2} style={[styles.name, member.id === chosen?.id && styles.chosenName]}>
                    {studentLabel(member)}
                  </Text>
                </View>
              </TouchableWithoutFeedback>
              {lacksNotebook(member.studentId) && (
                <ButtonImage
                  source={no_pen}
                  accessibilityLabel="未绑定智能本"
                  style={styles.markIcon}
                  containerStyle={styles.mark}
                  onPress={() => {
                    // The menu would lie over the alert.
                    close();
                    // Takes an options object; nothing is overridden here.
                    showMarkAlert({});
                  }}
                />
              )}
            </View>
          ))}
      </ScrollView>
    </>
  );
}

/** Says whose writing the board shows, and opens the members of its classes to choose from. */
export function ChooseBoardStudent(props: ChooseBoardStudentProps) {
  // Follows turns of the device: a 390 by 844 window gives a popover of 360 by 614, an 800 by 400
  // one gives 520 by 180, where both limits apply.
  const { width, height } = useWindowDimensions();
  // False both for a teacher and when nobody is chosen; the chip then shows the teacher's label in
  // grey instead of a student number.
  const isStudent = !!props.chosen && props.chosen.userType !== UserType.teacher;
  return (
    <PopoverMenu
      isLast
      optionsContainerStyle={{ width: Math.min(width - 30, widest), height: Math.max(180, height - 230) }}
      accessibilityLabel="选择学生"
      trigger={
        <View style={[styles.chip, isStudent && styles.studentChip]}>
          <Text allowFontScaling={false} style={styles.number}>
            {isStudent ? handlerShowStudentNumb(props.chosen?.studentNum) : '老师'}
          </Text>
        </View>
      }
      options={(close) => <Members {...props} close={close} />}
    />
  );
}

/**
 * The const assertion keeps the literal types, without which these would widen to string and not
 * fit the style types.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Cells of 25% make four columns. The top padding of 14 leaves room for the notebook mark, which
 * is placed at the cell's upper left over the name's frame.
 */
const styles = StyleSheet.create({
  chip: { ...centred, width: 29, height: 29, borderRadius: 15, backgroundColor: '#737373' },
  studentChip: { backgroundColor: colors.primary },
  number: { fontSize: 11, color: colors.white },
  state: { width: '100%' },
  classes: { height: 48 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 6, paddingBottom: 12 },
  cell: { width: '25%', paddingHorizontal: 4, paddingTop: 14 },
  member: {
    ...centred,
    minHeight: 28,
    paddingVertical: 2,
    borderRadius: 4,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.placeholder,
  },
  chosenMember: { borderColor: colors.primary, backgroundColor: colors.tint },
  name: { fontSize: 13, lineHeight: 13, color: colors.text, textAlign: 'center' },
  chosenName: { color: colors.primary },
  mark: { position: 'absolute', top: 4, left: 0, width: 18, height: 18 },
  markIcon: { width: 18, height: 18 },
});
