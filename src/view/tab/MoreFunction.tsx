/*
 * Lets a teacher open any available function, or switch to editing, where cells are dragged into
 * order and badges put them on the home page or take them off. Changes gather in a local copy and
 * reach saveMenu only when editing is finished or when the user agrees on leaving. Until the first
 * change the copy is undefined and the stored menu shows through.
 */
import { useNavigation, type NavigationProp, type ParamListBase } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { layoutText, mostOnHome, type HomeMenuItem } from '@/domain/shell/homeMenu';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useLeaveGuard } from '@/nav/useLeaveGuard';
import { confirm } from '@/popup/confirm';
import { Toast } from '@/popup/Toast';
import { useStuAppMenus } from '@/service/appMenus';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { DragGrid } from './DragGrid';
import { MenuItem, useMenuItemWidth } from './MenuItem';
import { saveMenu } from './savedMenu';
import { useHomeFunction } from './useHomeFunction';

const cellHeight = 84;

/** All functions of the teacher, and what of them stands on the home page in which order. */
export default function MoreFunction() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const { containName } = useStuAppMenus();
  // Functions that the school lacks are left out before anything else, so the grid, the count and
  // the comparison below work on the visible ones alone.
  const menu = useSelector(({ tab }) => tab.menuList).filter(({ title }) => containName(title));
  const [edited, setEdited] = useState<HomeMenuItem[]>();
  // Once something has been edited, the copy takes precedence, and later changes of the stored
  // menu no longer show here.
  const items = edited ?? menu;
  const [isEditing, setEditing] = useState(false);
  const { handlerNavigate } = useHomeFunction();
  const width = useMenuItemWidth();

  const title = isEditing ? '编辑' : '查看全部';
  // A layout effect sets the header before the screen is painted, so the old title doesn't flash
  // when the mode changes.
  useLayoutEffect(
    () => navigation.setOptions({ title, headerStyle: { backgroundColor: colors.page } }),
    [navigation, title],
  );
  useHeaderButton(isEditing ? '完成' : '编辑', () => {
    if (isEditing) saveMenu(items);
    setEditing(!isEditing);
  });

  // The layouts are compared as text because the lists are different arrays even when their
  // contents agree. A true answer saves and returns true, false returns true without saving, and
  // undefined, when nothing was chosen, returns false.
  useLeaveGuard(layoutText(items) !== layoutText(menu), async () => {
    const toSave = await confirm({ title: '编辑的内容还未保存，是否要保存', submitTitle: '保存' });
    if (toSave) saveMenu(items);
    return toSave !== undefined;
  });

  function toggle(item: HomeMenuItem) {
    // The limit holds back additions only; an item can be taken off the home page at any count.
    if (!item.isHome && items.filter(({ isHome }) => isHome).length >= mostOnHome)
      return Toast.error(`首页区块最多添加${mostOnHome}个应用,超出的部分请先移除后再添加`);
    // The changed item becomes a new object in the same position, and the stored one is not
    // altered.
    setEdited(items.map((other) => (other === item ? { ...item, isHome: !item.isHome } : other)));
  }

  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {isEditing && <Text style={styles.hint}>按住拖动调整顺序</Text>}
      <View style={styles.panel}>
        <DragGrid
          items={items}
          keyOf={({ key }) => key}
          columns={4}
          cell={{ width, height: cellHeight }}
          enabled={isEditing}
          onOrder={setEdited}
        >
          {(item) => (
            <MenuItem
              item={item}
              editable={isEditing}
              onPress={() => handlerNavigate(item)}
              iconClick={() => toggle(item)}
            />
          )}
        </DragGrid>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  content: { paddingVertical: 12 },
  hint: { marginBottom: 12, fontSize: 13, color: colors.hint, textAlign: 'center' },
  panel: {
    marginHorizontal: 12,
    paddingVertical: 12,
    borderRadius: 12,
    backgroundColor: colors.white,
    alignItems: 'center',
  },
});
