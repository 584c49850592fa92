/*
 * Builds the menu behind the three dots and carries out what is chosen there. `entries` pairs each
 * line with a rule for offering it and an action; `BookMenu` filters them for the given entry and
 * runs the action at the pressed place. Notebooks and folders share renaming and deleting but use
 * different mutations for them, while the other actions are for notebooks.
 */
import { StyleSheet } from 'react-native';
import { useDeleteOwnOneUserHwcMutation, useUpdateOwnUserHwcwMutation } from '@/api/notebooks/handwriting';
import {
  useDeleteUserHwsMutation,
  useMoveUserHwsToHwcMutation,
  useUpdateUserHwMutation,
} from '@/api/notebooks/notebooks';
import { shownName, type FolderOrNotebook } from '@/domain/notebooks/folder';
import { navigate } from '@/nav/navigation';
import { confirm } from '@/popup/confirm';
import { MenuLine } from '@/ui/buttons/MenuLine';
import { PopoverMenu } from '@/ui/buttons/PopoverMenu';
import { RightMore } from '@/ui/buttons/RightMore';
import { askToClearAll } from '@/view/tea_pen/clearing/askToClearAll';
import { openMoveFolder } from './MoveFolder';
import { openReName } from './ReName';

const move = ({ item }: FolderOrNotebook) =>
  openMoveFolder({
    // The promise goes back to the sheet, which closes once it resolves.
    submit: (moveToUserHwcId) => useMoveUserHwsToHwcMutation.send({ ids: [item.id], moveToUserHwcId }),
  });

function rename(entry: FolderOrNotebook) {
  // Both mutations are sent the same `id` and `name`, so the kind of entry alone decides between
  // them.
  const renaming = entry.isNotebook ? useUpdateUserHwMutation : useUpdateOwnUserHwcwMutation;
  openReName({ name: shownName(entry), submit: (name) => renaming.send({ id: entry.item.id, name }) });
}

async function remove(entry: FolderOrNotebook) {
  const { id } = entry.item;
  // Nothing is deleted unless the answer to the question is truthy.
  if (!(await confirm({ title: `确定要删除${shownName(entry)}吗？`, submitTitle: '删除' }))) return;
  if (entry.isNotebook) useDeleteUserHwsMutation.start([{ id }]);
  else useDeleteOwnOneUserHwcMutation.start({ id });
}

function askToClear({ isNotebook, item }: FolderOrNotebook) {
  // The menu does not offer this for folders; the test also narrows `item` to a notebook for the
  // lines below.
  if (!isNotebook) return undefined;
  return askToClearAll({
    title: '您确定清除笔记本所有笔迹以及错题吗？',
    // A function, so the pages are read when it is called; it gives undefined when the notebook
    // has no `maskPageJsons`.
    pagesOf: () => item.maskPageJsons?.dataList,
    noPages: '未查询到笔迹信息',
  });
}

function showHistory({ isNotebook, item }: FolderOrNotebook) {
  if (isNotebook) navigate('CleanRecord', { qbId: item.hwId, isQbOrQbr: item.isQbOrQbr, title: item.name });
}

interface MenuEntry {
  name: string;
  /** Absent: always. */
  isOffered?: (entry: FolderOrNotebook) => boolean;
  run: (entry: FolderOrNotebook) => unknown;
}

const entries: MenuEntry[] = [
  { name: '移动', isOffered: ({ isNotebook }) => isNotebook, run: move },
  { name: '重命名', run: rename },
  { name: '删除', run: remove },
  { name: '清除笔迹', isOffered: ({ isNotebook }) => isNotebook, run: askToClear },
  { name: '历史记录', isOffered: ({ isNotebook, item }) => isNotebook && item.isClean === 0, run: showHistory },
];

/** The three dots of a notebook or a folder. */
export function BookMenu(entry: FolderOrNotebook) {
  // `place` counts within this filtered list, not within `entries`. A folder is offered 重命名 and
  // 删除, so place 1 is 删除, though `entries[1]` is 重命名.
  const offered = entries.filter(({ isOffered }) => isOffered?.(entry) ?? true);
  return (
    <PopoverMenu
      accessibilityLabel="更多操作"
      trigger={<RightMore containerStyle={styles.trigger} />}
      options={offered.map(({ name }) => (
        <MenuLine key={name} title={name} />
      ))}
      onPress={(place) => void offered[place]!.run(entry)}
    />
  );
}

const styles = StyleSheet.create({ trigger: { marginRight: -10, paddingVertical: 14 } });
