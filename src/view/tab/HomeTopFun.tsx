/*
 * Builds the grid of functions and the heading under it from two sources: a teacher's entries come
 * from the stored menu, a student's from a fixed list. Both pass through containName, which
 * decides by title what may be shown. A press on an entry goes to handlerNavigate, whereas the
 * link for more goes straight to a route that depends on the app type.
 */
import { StyleSheet, Text, View } from 'react-native';
import { mostOnHome } from '@/domain/shell/homeMenu';
import { navigate } from '@/nav/navigation';
import { AppType, isTeacher } from '@/platform/appType';
import { useStuAppMenus } from '@/service/appMenus';
import { useSelector } from '@/store/store';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { arrow_right } from '@/ui/images';
import { all_functions, student_functions } from '@/ui/images/tab';
import { MenuItem, type MenuEntry } from './MenuItem';
import { StuWeeklyTopic } from './StuWeeklyTopic';
import { useHomeFunction } from './useHomeFunction';

/**
 * The titles are more than labels: isEnabled looks each one up with containName, so rewording one
 * here can make its entry disappear. The routes serve as React keys and must stay distinct.
 */
const studentEntries: MenuEntry[] = [
  { title: '作业列表', route: 'StuWork', icon: student_functions.works },
  { title: '错题管理', route: 'WrongBook', icon: student_functions.wrong },
  { title: '笔迹管理', route: 'HandWriting', icon: student_functions.handwriting },
  { title: '智能面批', route: 'StuSurfaceBatchList', icon: student_functions.surface },
];
/**
 * Its title is checked like the others, so this entry too is missing when containName doesn't know
 * it.
 */
const allFunctions: MenuEntry = { title: '查看全部', route: 'MoreFunction', icon: all_functions, size: 25 };

/** The functions on the home page, as far as the school has them, and the heading of the recent works below. */
export function HomeTopFun() {
  const { containName } = useStuAppMenus();
  const menu = useSelector(({ tab }) => tab.menuList);
  const { handlerNavigate } = useHomeFunction();
  const isEnabled = ({ title }: MenuEntry) => containName(title);
  // Disabled items are dropped before the cut, so they use up no room: with a limit of 3 and the
  // second of four home items disabled, the first, third and fourth are shown.
  const onHome = menu.filter((item) => item.isHome && isEnabled(item)).slice(0, mostOnHome);
  // The entry for all functions is added after the cut and so comes on top of mostOnHome; a
  // teacher can see one more than that limit.
  const entries = isTeacher() ? [...onHome, allFunctions].filter(isEnabled) : studentEntries.filter(isEnabled);
  return (
    <>
      {entries.length > 0 && (
        <View style={styles.grid}>
          {entries.map((item) => (
            <MenuItem key={item.route} item={item} onPress={() => handlerNavigate(item)} />
          ))}
        </View>
      )}
      {!isTeacher() && <StuWeeklyTopic />}
      <View style={[styles.heading, !isTeacher() && styles.besideBadge]}>
        <Text style={styles.title} accessibilityRole="header">
          {AppType({ xq: '最近作业', xqteacher: '最近信息' })}
        </Text>
        {containName('查看更多') && (
          <TextButton
            title="查看更多"
            arrow={arrow_right}
            color={colors.hint}
            onPress={() => navigate(AppType({ xq: 'StuWork', xqteacher: 'Work' }))}
            style={styles.more}
          />
        )}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  grid: {
    marginTop: 12,
    marginHorizontal: 12,
    paddingVertical: 6,
    paddingHorizontal: 8.5,
    borderRadius: 12,
    backgroundColor: colors.white,
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  heading: { height: 52, marginLeft: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // Where the pen's badge starts; a teacher has more functions above.
  besideBadge: { paddingRight: 24 },
  title: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  more: { height: '100%', paddingHorizontal: 16 },
});
