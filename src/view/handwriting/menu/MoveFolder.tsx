/*
 * Lets the user pick a folder and hands its id to `submit`. The subject and the picked folder
 * share one state: the subject drives the query, `moveTargets` turns the result into the rows, and
 * the picked id is looked up among them. A teacher gets no subject tabs, so the query then runs
 * without a subject. A new folder can be started from here under the subject in view.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useOwnUserHwcDetails } from '@/api/notebooks/handwriting';
import { moveTargets } from '@/domain/notebooks/folder';
import { isTeacher } from '@/platform/appType';
import { defineSheet, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { Toast } from '@/popup/Toast';
import { AddButton } from '@/ui/buttons/AddButton';
import { Button } from '@/ui/buttons/Button';
import { useBusy } from '@/ui/buttons/useBusy';
import { add_folder } from '@/ui/images';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { CheckMark } from '@/ui/rows/CheckMark';
import { FolderRow } from '@/view/handwriting/lists/FolderRow';
import { SubjectFilterView } from '@/view/handwriting/lists/SubjectFilterView';
import { openAddFolder } from './AddFolder';

export const moveFolderComponentName = 'MoveFolder';

interface MoveFolderProps extends PopupProps {
  /** Moves it; the sheet stays when that fails. */
  submit: (folderId: string) => Promise<unknown>;
}

/** Asks for the folder that a notebook goes to. */
function MoveFolder({ submit, hide }: MoveFolderProps) {
  // Kept together so that a change of subject drops the picked folder in the same update: the tabs
  // set `subjectId` alone, while a row sets both.
  const [{ subjectId, folderId }, choose] = useState<{ subjectId?: string; folderId?: string }>({});
  const query = useOwnUserHwcDetails(subjectId);
  const targets = moveTargets(query.data ?? {}, isTeacher());
  // Falls back to the first target when nothing is picked or the picked folder is not in the list.
  // With targets a, b and c and `folderId` b, b is chosen; after a change of subject `folderId` is
  // undefined and the first target of the new list is marked. It is undefined only when there are
  // no targets.
  const chosen = targets.find(({ id }) => id === folderId) ?? targets[0];
  const { isBusy, run } = useBusy();
  // `hide` runs only after `submit` resolves, so a rejected move leaves the sheet open. The button
  // is disabled until the query has data, so the error message is for a loaded list without
  // targets.
  const move = () => (chosen ? void run(() => submit(chosen.id).then(hide)) : Toast.error('请先创建文件夹～'));
  return (
    <SheetFrame title="移动到" hide={hide} isSaving={isBusy} style={{ height: isTeacher() ? 520 : 550 }}>
      {!isTeacher() && <SubjectFilterView subjectCallback={(id) => choose({ subjectId: id })} />}
      <ScrollView contentContainerStyle={column.form}>
        {targets.length === 0 && <ListState query={query} emptyTitle="暂无文件夹" style={styles.empty} />}
        {targets.map((item) => (
          <FolderRow
            key={item.id}
            entry={{ isNotebook: false, item }}
            isSelected={item === chosen}
            mark={<CheckMark checked={item === chosen} />}
            onPress={() => choose({ subjectId, folderId: item.id })}
          />
        ))}
      </ScrollView>
      <View style={[column.form, styles.bar]}>
        <AddButton
          title="新建文件夹"
          icon={add_folder}
          containerStyle={styles.half}
          onPress={() => openAddFolder({ subjectId })}
        />
        <Button title="确定" enabled={!!query.data && !isBusy} containStyle={styles.half} onPress={move} />
      </View>
    </SheetFrame>
  );
}

export const openMoveFolder = defineSheet(moveFolderComponentName, MoveFolder);

const styles = StyleSheet.create({
  empty: { paddingTop: 40 },
  bar: { paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row', alignItems: 'center', gap: 12 },
  half: { flex: 1 },
});
