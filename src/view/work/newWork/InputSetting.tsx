/*
 * Collects the settings of a new work in a sheet and hands them to the opener in one call. Grade
 * and subject start from the opener's values or the user's first ones, and both feed the proposed
 * name and the chapter chooser. Nothing leaves the sheet before the confirm button, which closes
 * it and then calls `onPress`.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { useQbtRedisCustomName } from '@/api/papers/paperLookups';
import { WorkItemType } from '@/config/constants';
import { kindNames, ownKinds } from '@/domain/works/work';
import type { PopupProps } from '@/popup/define';
import { ChipsRow, SettingRow } from '@/popup/rows/SettingRow';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { chooseChapter } from '@/service/chapters/chooseChapter';
import type { ChosenChapter } from '@/service/chapters/useChapterChoice';
import { DocumentNameRow } from '@/service/publishing/DocumentNameRow';
import { useLoginUserGradeEditionSubject } from '@/store/loginState';
import { ChoiceBox } from '@/ui/inputs/ChoiceBox';
import { column } from '@/ui/layout/column';

interface WorkSettings {
  customName?: string;
  qrType: number;
  makeType: number;
  subjectId: string;
  gradeId: string;
  /** The id of a chapter or a section. */
  chapterKnowledge?: string;
}

/**
 * A given grade or subject also removes its row of chips, as does a list with fewer than two
 * entries to choose from.
 */
interface InputSettingProps extends PopupProps {
  makeType: number;
  /** Given ones can't be changed. */
  gradeId?: string;
  subjectId?: string;
  onPress: (settings: WorkSettings) => void;
}

/**
 * The chips compare string ids while the settings carry a number, so a kind 5 would be shown as
 * '5' and turned back by `Number` on a change.
 */
const kinds = ownKinds.map((kind) => ({ id: String(kind), name: kindNames[kind] }));

/** Name, kind and chapter of a new work. */
export default function InputSetting({ makeType, onPress, hide, ...fixed }: InputSettingProps) {
  const { grades, subjects, firstGrade, firstSubject, firstEdition } = useLoginUserGradeEditionSubject();
  // `||` lets an empty string fall through as well as undefined. The value counts at the first
  // render only; after that the chips own it.
  const [gradeId, setGradeId] = useState(fixed.gradeId || firstGrade?.id || '');
  const [subjectId, setSubjectId] = useState(fixed.subjectId || firstSubject?.id || '');
  const [typedName, setTypedName] = useState('');
  // Depends on the current grade and subject, so changing a chip can change the proposal while the
  // typed name stays.
  const proposedName = useQbtRedisCustomName({ makeType, subjectId, gradeId });
  const [qrType, setQrType] = useState<number>(WorkItemType.work);
  const [chapter, setChapter] = useState<ChosenChapter>();

  // Opens the chooser at the current chapter, or at the user's first edition if none is chosen.
  // Both `clear` and a valid `submit` change the state through `hideThen`; a choice without an id
  // only shows a toast, and the chooser is not told to hide.
  function pickChapter() {
    Keyboard.dismiss();
    chooseChapter({
      disableGradeAndSubject: true,
      grades,
      subjects,
      gradeId,
      subjectId,
      editionId: chapter?.editionId ?? firstEdition?.id,
      semesterId: chapter?.semesterId,
      chapterKnowledge: chapter?.id,
      clear: () => chooseChapter.hideThen(() => setChapter(undefined)),
      submit: (chosen) =>
        chosen.id ? chooseChapter.hideThen(() => setChapter(chosen)) : Toast.error('请选择章节知识点'),
    });
  }

  // A typed name wins over the proposal, and clearing the field brings the proposal back, since ''
  // is falsy.
  function next() {
    hide();
    const customName = typedName || proposedName;
    onPress({ customName, qrType, makeType, subjectId, gradeId, chapterKnowledge: chapter?.id });
  }

  return (
    <SheetFrame title="发布设置" hide={hide} confirm={{ title: '下一步', onPress: next }}>
      <ScrollView contentContainerStyle={[column.form, styles.rows]} keyboardShouldPersistTaps="handled">
        {!fixed.gradeId && grades.length > 1 && (
          <ChipsRow title="发布年级" items={grades} id={gradeId} onChange={setGradeId} />
        )}
        {!fixed.subjectId && subjects.length > 1 && (
          <ChipsRow title="发布学科" items={subjects} id={subjectId} onChange={setSubjectId} />
        )}
        <DocumentNameRow value={typedName} onChangeText={setTypedName} proposed={proposedName} />
        <ChipsRow title="作业类型" items={kinds} id={String(qrType)} onChange={(id) => setQrType(Number(id))} />
        <SettingRow title="选择章节">
          <ChoiceBox value={chapter?.name} placeholder="请选择章节" onPress={pickChapter} style={styles.chapter} />
        </SettingRow>
      </ScrollView>
    </SheetFrame>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 8, paddingBottom: 32, gap: 8 }, chapter: { flex: 1 } });
