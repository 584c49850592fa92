/*
 * Shows a small menu with a change and a delete entry for one table row. Opening and closing go
 * through a stored flag per row, so the pressed cell and the menu need no common parent state.
 * Once the flag is set, an invisible view measures the cell's place in the window, and only then
 * is the menu laid over the screen.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { fixedTableMenuKey } from '@/config/storageKeys';
import { storage, useStoredFlag } from '@/platform/storage/storage';
import { colors } from '@/ui/colors';
import { MenuLayer } from '@/ui/layout/MenuLayer';

interface RowMenuProps {
  index: number;
  modifyAction?: (row: number) => void;
  deleteAction?: (row: number) => void;
}

/**
 * The row must be the index given to that row's RowMenu, since both build the same key from it.
 */
export const showRowMenu = (row: number) => storage.set(fixedTableMenuKey + row, true);

/** The menu of a table's row; it stands in one of the row's cells. */
export function RowMenu(props: RowMenuProps) {
  const [isShown, setShown] = useStoredFlag(fixedTableMenuKey + props.index);
  return isShown && <OpenMenu {...props} close={() => setShown(false)} />;
}

function OpenMenu({ index, modifyAction, deleteAction, close }: RowMenuProps & { close: () => void }) {
  const row = useRef<View>(null);
  const [top, setTop] = useState<number>();
  // The view fills its cell, so y is the cell's top: a cell at 200 puts the menu at 235. Until the
  // answer comes, top is undefined and no menu is drawn.
  useLayoutEffect(() => row.current?.measureInWindow((_, y) => setTop(y + 35)), []);
  const item = (title: string, color: string, action?: (row: number) => void) => (
    <Pressable
      role="menuitem"
      onPress={() => {
        // Closing first clears the flag before the action runs. An entry without an action just
        // closes the menu.
        close();
        action?.(index);
      }}
    >
      <Text style={[styles.item, { color }]}>{title}</Text>
    </Pressable>
  );
  return (
    <View ref={row} collapsable={false} style={StyleSheet.absoluteFill}>
      {top !== undefined && (
        <MenuLayer close={close}>
          <View role="menu" style={[styles.menu, { top }]}>
            {item('修改', colors.text, modifyAction)}
            {item('删除', colors.danger, deleteAction)}
          </View>
        </MenuLayer>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  menu: {
    alignSelf: 'center',
    width: 100,
    borderRadius: 4,
    backgroundColor: colors.white,
    boxShadow: '0 1px 8px #000E1833',
  },
  item: { fontSize: 15, lineHeight: 44, textAlign: 'center' },
});
