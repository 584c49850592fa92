/*
 * A sheet that asks for the name, grade and subject of a paper before the next step. The chosen
 * grade and subject feed the lookup of a proposed name, which shows as the placeholder and is used
 * if nothing is typed. Grade and subject are required, the name is not. The result is handed over
 * only after the sheet has closed.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useQbtRedisCustomName } from '@/api/papers/paperLookups';
import { useGradeQuery, useSubjectQuery } from '@/api/shell/lookups';
import type { BasketScope } from '@/domain/papers/basket';
import type { PopupProps } from '@/popup/define';
import { SettingRow } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { column } from '@/ui/layout/column';
import { TextbookSection } from './TextbookSection';

interface WrongInputNameProps extends PopupProps {
  title: string;
  /** While the school proposes no name. */
  placeholder: string;
  /** What is chosen at first. */
  params?: BasketScope;
  /** The subject, where the questions are in its basket already. */
  fixedSubjectId?: string;
  /** Once the sheet has closed. */
  submit: (customName: string, gradeId: string, subjectId: string) => void;
}

/** Name, grade and subject of a child's new paper. */
export default function WrongInputName(props: WrongInputNameProps) {
  const { title, placeholder, params, fixedSubjectId, submit, hide, hideThen } = props;
  const [name, setName] = useState('');
  const [gradeId, setGradeId] = useState(params?.gradeId);
  // A fixed subject wins over the one in `params`, and the list below is cut to that single row,
  // so a tap cannot change it.
  const [subjectId, setSubjectId] = useState(fixedSubjectId || params?.subjectId);
  // Asked with the current choice at each render, so the proposal can change with a tap; a typed
  // name is left alone.
  const proposed = useQbtRedisCustomName({ subjectId, gradeId });
  const grades = useGradeQuery(1);
  const subjects = useSubjectQuery().filter(({ id }) => !fixedSubjectId || id === fixedSubjectId);

  // Checks the grade first, so one toast shows at a time. For the name, typed text comes before
  // the proposal: with "A" typed and "B" proposed, "A" goes out, and with an empty field "B" does.
  // With neither, the name is an empty string, not the caller's placeholder.
  function next() {
    if (!gradeId) Toast.error('请选择年级');
    else if (!subjectId) Toast.error('请选择学科');
    else hideThen(() => submit(name || proposed || '', gradeId, subjectId));
  }

  return (
    <SheetFrame title={title} hide={hide} confirm={{ title: '下一步', onPress: next }}>
      <ScrollView contentContainerStyle={column.form} keyboardDismissMode="on-drag">
        <SettingRow title="名称">
          <StyledTextInput
            value={name}
            onChangeText={setName}
            placeholder={proposed || placeholder}
            style={styles.name}
          />
        </SettingRow>
        <TextbookSection kind="grade" items={grades} chosenId={gradeId} onPress={setGradeId} />
        <TextbookSection kind="subject" items={subjects} chosenId={subjectId} onPress={setSubjectId} />
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ name: { flex: 1, height: '100%' } });
