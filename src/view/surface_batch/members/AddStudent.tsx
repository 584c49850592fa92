/*
 * Defines the sheet in which members are chosen for the main or the second screen. Presses change
 * a local list of ids, and confirming hands that list to `submit` through `hideThen`. Until then
 * nobody outside hears of the choice.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { mostSecondStudents, type ScreenMember } from '@/domain/lessons/screen';
import { toggled } from '@/domain/toggled';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { CheckMark } from '@/ui/rows/CheckMark';
import { MemberList, MemberRow } from './MemberList';

export const addStudentComponentName = 'AddStudent';

interface AddStudentProps extends PopupProps {
  students: ScreenMember[];
  /** One member for the main screen, else up to two for the second. */
  isMain: boolean;
  mainId?: string;
  /**
   * The starting choice when `isMain` is false; for the main screen it is not read.
   */
  secondIds: string[];
  submit: (ids: string[]) => void;
}

function AddStudent({ students, isMain, mainId, secondIds, submit, hide, hideThen }: AddStudentProps) {
  // A missing `mainId` becomes an empty list by way of flat(), not a list holding undefined. Later
  // props do not reset the choice.
  const [ids, setIds] = useState(isMain ? [mainId ?? []].flat() : secondIds);
  // The main screen takes the pressed member in place of the earlier one. For the second, an id
  // already chosen passes even when the limit is reached; without that test a full choice could
  // not be undone.
  function press(id: string) {
    if (isMain) setIds([id]);
    else if (ids.length < mostSecondStudents || ids.includes(id)) setIds(toggled(ids, id));
    else Toast.error('最多选择两个学生');
  }
  // With `isMain` the button waits for one id, so `submit` never gets an empty list there; for the
  // second screen an empty list is a valid answer.
  return (
    <SheetFrame
      title={isMain ? '切换底图' : '添加学生'}
      hide={hide}
      style={styles.sheet}
      confirm={{ enabled: !isMain || ids.length === 1, onPress: () => hideThen(() => submit(ids)) }}
    >
      <MemberList
        students={students}
        row={(member) => (
          <TouchableWithoutFeedback
            wait={0}
            accessibilityState={{ selected: ids.includes(member.id) }}
            onPress={() => press(member.id)}
          >
            <View>
              <MemberRow member={member}>
                <CheckMark checked={ids.includes(member.id)} disabled={!isMain && member.id === mainId} />
              </MemberRow>
            </View>
          </TouchableWithoutFeedback>
        )}
      />
    </SheetFrame>
  );
}

export const chooseMembers = defineSheet(addStudentComponentName, AddStudent);

const styles = StyleSheet.create({ sheet: { height: 600 } });
