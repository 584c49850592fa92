/*
 * A panel with a tab for each of the two screens, showing who is on it. Members on the second
 * screen can be taken off here with a press; adding to it, or replacing the main member, goes
 * through the chooser sheet. Both ways end in `switchStudents`, and the panel keeps just the open
 * tab: the names come back through `state`.
 */
import { useEffect, useState } from 'react';
import { Image, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { queryScreenClassStudents } from '@/api/core/paths';
import { invalidate } from '@/store/queryClient';
import { AddButton } from '@/ui/buttons/AddButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { Segments } from '@/ui/chips/Segments';
import { colors } from '@/ui/colors';
import { add_white, close_icon } from '@/ui/images';
import { controlProps } from '@/view/tea_pen/useHidingControls';
import type { FaceToFace } from '../useAddOwnScreenStudent';
import { chooseMembers } from './AddStudent';

/**
 * The order matters: index 0 is taken for the main screen below.
 */
const tabs = ['主屏幕', '次屏幕'];

/** Who is on the main screen and who on the second, to be changed. */
export function SwitchStudent({ state, style }: { state: FaceToFace; style: StyleProp<ViewStyle> }) {
  const { students, mainStudent, secondStudents, switchStudents } = state;
  const [tab, setTab] = useState(0);
  // Somebody may have joined the class late, or left it.
  useEffect(() => invalidate(queryScreenClassStudents), []);
  const isMain = tab === 0;
  const mainId = mainStudent?.id;
  // Made from the members now seated, as the chooser's starting choice.
  const secondIds = secondStudents.map(({ id }) => id);
  // Returns just the part that changes, so the other screen's members are left out of the change.
  // The chooser's list replaces the old one whole, which is why the present places are not needed
  // here.
  const submit = (ids: string[]) => switchStudents(() => (isMain ? { mainId: ids[0] } : { secondIds: ids }));
  // Filters the places handed in at the time of the change, not `secondIds` of this render, which
  // may be older by then: with 'a' and 'b' seated, taking off 'a' leaves ['b'].
  const takeOff = (id: string) =>
    switchStudents((now) => ({ secondIds: now.secondIds.filter((other) => other !== id) }));
  // The main member's chip is disabled and has no cross, since that place can be given to another
  // but not emptied here. With nobody seated, flat() leaves no chip at all. The key on the add
  // button remounts it when the tab changes, so nothing it holds is carried from one tab to the
  // other.
  return (
    <View style={[styles.panel, style]} {...controlProps}>
      <Segments titles={tabs} index={tab} onPress={setTab} selectColor={colors.primary} />
      <View style={styles.row}>
        {(isMain ? [mainStudent ?? []].flat() : secondStudents).map(({ id, name }) => (
          <TouchableWithoutFeedback
            key={id}
            disabled={isMain}
            accessibilityLabel={isMain ? name : `移除${name}`}
            onPress={() => takeOff(id)}
          >
            <View style={styles.chip}>
              <Text numberOfLines={1} style={styles.text}>
                {name}
              </Text>
              {!isMain && <Image source={close_icon} style={styles.remove} />}
            </View>
          </TouchableWithoutFeedback>
        ))}
      </View>
      <AddButton
        key={tab}
        title={isMain ? '切换底图' : '添加学生'}
        icon={add_white}
        titleStyle={styles.text}
        containerStyle={styles.add}
        onPress={() => chooseMembers({ students, isMain, mainId, secondIds, submit })}
      />
    </View>
  );
}

/**
 * Chips may shrink, so long names are cut to one line instead of pushing out of the fixed width of
 * 220.
 */
const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    width: 220,
    padding: 12,
    gap: 12,
    borderRadius: 10,
    backgroundColor: '#1F2933',
  },
  row: { height: 30, flexDirection: 'row', gap: 8 },
  chip: {
    flexShrink: 1,
    paddingHorizontal: 12,
    gap: 6,
    borderRadius: 15,
    backgroundColor: '#FFFFFF26',
    flexDirection: 'row',
    alignItems: 'center',
  },
  remove: { width: 12, height: 12, tintColor: colors.white },
  text: { flexShrink: 1, fontSize: 14, color: colors.white },
  add: { height: 32, backgroundColor: 'transparent' },
});
