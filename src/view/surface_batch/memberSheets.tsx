/*
 * Defines two popup sheets over the same list of class members: one to choose who is on a screen,
 * one just to look at. The caller of `chooseMembers` passes the present places and a `submit`
 * callback. The choice is kept inside the sheet until it is confirmed, so closing it otherwise
 * changes nothing.
 */
import { useState, type ReactElement } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { mostSeconds, type ScreenMember } from '@/domain/lessons/screen';
import { handlerShowStudentNumb } from '@/domain/text/text';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/SheetFrame';
import { Toast } from '@/popup/Toast';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { CheckMark } from '@/ui/rows/CheckMark';

export const addStudentComponentName = 'AddStudent';
export const memberManagementComponentName = 'MemberManagement';

const nameOf = ({ studentNum, name }: ScreenMember) => (
  <Text style={styles.name}>{`${handlerShowStudentNumb(studentNum)} ${name}`}</Text>
);

/**
 * Leaves the look of a row to the caller, so one list serves both sheets. Twenty rows of 48 make
 * 960, more than either sheet's height, so the first pass already fills it.
 */
const Members = ({ students, row }: { students: ScreenMember[]; row: (member: ScreenMember) => ReactElement }) => (
  <FlatList
    data={students}
    renderItem={({ item }) => row(item)}
    initialNumToRender={20}
    contentContainerStyle={column.form}
  />
);

interface AddStudentProps extends PopupProps {
  students: ScreenMember[];
  /** One member for the main screen, else up to two for the second. */
  isMain: boolean;
  /**
   * Absent while nobody is on the main screen.
   */
  mainId?: string;
  secondIds: string[];
  /**
   * Gets the whole new choice, not the difference from the old one.
   */
  submit: (ids: string[]) => void;
}

function AddStudent({ students, isMain, mainId, secondIds, submit, hide, hideThen }: AddStudentProps) {
  // The flat() turns a missing id into an empty list: 'a' gives ['a'], undefined gives []. The
  // props count just for this first value; a change of places while the sheet is open does not
  // touch the choice.
  const [ids, setIds] = useState(isMain ? [mainId ?? []].flat() : secondIds);
  // For the main screen a press replaces the choice, so it can't be emptied again. For the second,
  // removal is tested before the limit, so a full choice can still shrink: with ['a', 'b'],
  // pressing 'a' leaves ['b'].
  function press(id: string) {
    if (isMain) setIds([id]);
    else if (ids.includes(id)) setIds(ids.filter((other) => other !== id));
    else if (ids.length < mostSeconds) setIds([...ids, id]);
    else Toast.error('最多选择两个学生');
  }
  // Confirming the main screen needs exactly one member. The second may be confirmed with none,
  // which takes everybody off it.
  return (
    <SheetFrame
      title={isMain ? '切换底图' : '添加学生'}
      hide={hide}
      style={styles.chooser}
      confirm={{ enabled: !isMain || ids.length === 1, onPress: () => hideThen(() => submit(ids)) }}
    >
      <Members
        students={students}
        row={(member) => (
          <TouchableWithoutFeedback
            wait={0}
            accessibilityState={{ selected: ids.includes(member.id) }}
            onPress={() => press(member.id)}
          >
            <View style={styles.row}>
              {nameOf(member)}
              <CheckMark checked={ids.includes(member.id)} disabled={!isMain && member.id === mainId} />
            </View>
          </TouchableWithoutFeedback>
        )}
      />
    </SheetFrame>
  );
}

const MemberManagement = ({ students, hide }: PopupProps & { students: ScreenMember[] }) => (
  <SheetFrame title="管理成员" hide={hide} style={styles.list}>
    <Members students={students} row={(member) => <View style={styles.row}>{nameOf(member)}</View>} />
  </SheetFrame>
);

/**
 * The exported name is what the sheet is registered under, so both come from one constant.
 */
export const chooseMembers = defineSheet(addStudentComponentName, AddStudent);
export const showMembers = defineSheet(memberManagementComponentName, MemberManagement);

const styles = StyleSheet.create({
  chooser: { height: 600 },
  list: { height: 500 },
  row: { height: 48, paddingHorizontal: 20, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 16, color: colors.text },
});
