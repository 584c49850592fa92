/*
 * A sheet that searches students by name or mobile, optionally within a school, and passes on the
 * id of the one picked. The fields are plain state and reach the server only through search, whose
 * answer fills the table. A tap on a row stores an id, and the confirm button works as long as
 * that id is among the rows shown.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useLatestAsk } from '@/api/core/useLatestAsk';
import { getOrganStudentsMutation, type OrganStudent } from '@/api/pens/penAdministration';
import { typedMobile } from '@/domain/account/mobile';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Button } from '@/ui/buttons/Button';
import { AutoBlurContainer } from '@/ui/inputs/AutoBlurContainer';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';
import { fieldPill } from '@/ui/inputs/fieldPill';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { chooseSchool } from './ChooseSchool';
import { Table, type Column } from './Table';
import { useSchools } from './useSchools';

export const bindStudentComponentName = 'BindStudent';

interface BindStudentProps extends PopupProps {
  /** Gets the student's id, once the sheet has closed. */
  submit: (studentId: string) => void;
}

/** Finds the student who is to have a pen. */
function BindStudent({ submit, hide, hideThen }: BindStudentProps) {
  const { schools } = useSchools();
  // An index into schools, undefined until one is picked. It is compared with undefined below
  // because 0 is a valid choice.
  const [schoolIndex, setSchoolIndex] = useState<number>();
  const [name, setName] = useState('');
  const [mobile, setMobile] = useState('');
  const [students, setStudents] = useState<OrganStudent[]>([]);
  const [chosenId, choose] = useState('');
  // Looked up anew on each render, so a search whose result lacks the chosen student disables the
  // confirm button, though chosenId itself is kept.
  const chosen = students.find(({ id }) => id === chosenId);
  const { mutate } = getOrganStudentsMutation();
  const ask = useLatestAsk();
  const school = schoolIndex === undefined ? undefined : schools[schoolIndex];

  // Reached only with a name or a mobile filled in; a school alone doesn't enable the button.
  function search() {
    Keyboard.dismiss();
    // Taken before the request goes out and checked when the answer arrives, so the answer to an
    // earlier search can't replace the rows of a later one.
    const isLatest = ask();
    // A null answer empties the table just as an empty list does.
    const then = (found: OrganStudent[] | null) => isLatest() && setStudents(found ?? []);
    // Empty fields go as undefined, so they are left unset instead of being sent as an empty text
    // to match.
    mutate({ mobile: mobile || undefined, nameLike: name || undefined, organId: school?.id }, { then });
  }

  // A student without organClasses gets a blank class cell; several classes are joined by spaces
  // in one.
  const columns: Column<OrganStudent>[] = [
    { title: '姓名', flex: 2, cell: (student) => student.name },
    { title: '班级', flex: 3, cell: ({ organClasses = [] }) => organClasses.map((each) => each.name).join(' ') },
  ];
  return (
    <SheetFrame
      title="请选择学生"
      hide={hide}
      confirm={{ enabled: !!chosen, onPress: () => hideThen(() => submit(chosenId)) }}
      style={styles.panel}
    >
      <AutoBlurContainer style={styles.column}>
        <View style={styles.row}>
          <ChoiceBox
            value={school?.name}
            placeholder="请选择学校(可选)"
            onPress={() => chooseSchool({ index: schoolIndex, onIndexChanged: setSchoolIndex })}
            style={styles.field}
          />
          <StyledTextInput
            clearable
            value={name}
            onChangeText={setName}
            placeholder="请输入学生姓名"
            containerStyle={[fieldPill, styles.field]}
          />
        </View>
        <View style={styles.row}>
          <StyledTextInput
            clearable
            value={mobile}
            onChangeText={(text) => setMobile(typedMobile(text))}
            placeholder="请输入学生手机号"
            keyboardType="phone-pad"
            containerStyle={[fieldPill, styles.field]}
          />
          <Button
            title="搜索"
            enabled={!!name || !!mobile}
            onPress={search}
            containStyle={styles.search}
            textStyle={styles.searchText}
          />
        </View>
        <Table
          columns={columns}
          rows={students}
          choice={{
            title: '选择',
            flex: 1,
            nameOf: (student) => student.name,
            // Comparing objects works because chosen comes out of the same students array that
            // supplies the rows; with nothing chosen it is undefined and matches no row.
            isChosen: (student) => student === chosen,
            choose: ({ id }) => choose(id),
          }}
        />
      </AutoBlurContainer>
    </SheetFrame>
  );
}

export const bindStudent = defineSheet(bindStudentComponentName, BindStudent);

const styles = StyleSheet.create({
  panel: { height: 600 },
  column: { flex: 1, ...column.form, paddingHorizontal: 16, paddingTop: 8, gap: 10 },
  search: { width: 88, height: 40 },
  searchText: { fontSize: 16 },
  row: { flexDirection: 'row', gap: 10 },
  field: { flex: 1 },
});
