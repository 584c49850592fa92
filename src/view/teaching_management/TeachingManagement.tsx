/*
 * Brings together the tabs of a school's teachers and the shortcuts to related pages. The kinds of
 * record are read for the school in the filter, and the tabs wait for both these kinds and the
 * user's own set. That set also decides whether the user assigns tasks, which is passed to every
 * list and brings up one of the shortcuts. Changing the tab writes the name of its kind to the
 * store.
 */
import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { useOwnKbSet } from '@/api/research/kbSets';
import { useOwnOcTypeOrgans } from '@/api/research/records';
import { isAdministrator } from '@/domain/account/user';
import { assignsTasks } from '@/domain/research/management';
import { navigate } from '@/nav/navigation';
import { useHeaderButton } from '@/nav/useHeaderButton';
import { useNavHeader } from '@/nav/useNavHeader';
import { useLoginUserInfo } from '@/store/loginState';
import { changeTabName } from '@/store/slices/smart';
import { dispatch } from '@/store/store';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { menuIcon } from '@/ui/images/tab';
import { ListState } from '@/ui/lists/ListState';
import { KindTabs } from '@/view/smart_teaching/KindTabs';
import { useSchoolIndex } from './filters/managementFilters';
import { TeachingManagementUserList } from './teachers/TeachingManagementUserList';

const Shortcut = ({ name, icon, onPress }: { name: string; icon?: ImageSourcePropType; onPress: () => void }) => (
  <TouchableWithoutFeedback accessibilityLabel={name} onPress={onPress}>
    <View style={styles.shortcut}>
      <Image source={icon} style={styles.icon} />
      <Text style={styles.name}>{name}</Text>
    </View>
  </TouchableWithoutFeedback>
);

/** The teachers of a school, a tab for each kind of record. */
export default function TeachingManagement() {
  useNavHeader('教研管理');
  useHeaderButton('数据看板', () => navigate('DataBoard'));
  const set = useOwnKbSet();
  const hasAuthority = assignsTasks(set);
  const { organId } = useSchoolIndex();
  // Without a school the parameter is undefined and not an empty list, so the request names no
  // school.
  const kinds = useOwnOcTypeOrgans({ organIds: organId ? [organId] : undefined });
  // Depends on the login alone, while the task shortcut depends on the set: a user may see both
  // shortcuts, one or none.
  const laysCode = isAdministrator(useLoginUserInfo());
  // The key mounts the tabs anew for another school, so that no tab position or list state carries
  // over. While the set has not been requested, the state line is told that it is loading, since
  // an answered but unused list of kinds would otherwise look finished. A tab index without a kind
  // stores an empty name.
  return (
    <View style={styles.screen}>
      {/* Until the set has answered, a district's manager would ask for a school that may not be hers. */}
      {set.requested && kinds.list.length > 0 ? (
        <KindTabs
          key={organId}
          kinds={kinds.list}
          onIndexChanged={(index) => dispatch(changeTabName(kinds.list[index]?.name ?? ''))}
          page={({ type }) => <TeachingManagementUserList type={type} hasAuthority={hasAuthority} />}
        />
      ) : (
        <ListState query={{ ...kinds, isLoading: kinds.isLoading || !set.requested }} />
      )}
      <View style={styles.shortcuts}>
        {laysCode && (
          <Shortcut
            name="自助铺码"
            icon={menuIcon[14]}
            onPress={() => navigate('LayingCode', { tabData: kinds.list })}
          />
        )}
        {hasAuthority && (
          <Shortcut name="分配任务" icon={menuIcon[13]} onPress={() => navigate('TeacherSetGradeSubject')} />
        )}
      </View>
    </View>
  );
}

/**
 * The shortcuts float over the lists at the lower right and take no room in the layout. The radius
 * of 34 is half of 68, which makes each one a circle; a change of size has to change both.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.page },
  shortcuts: { position: 'absolute', right: 12, bottom: 96, gap: 12 },
  shortcut: {
    width: 68,
    height: 68,
    borderRadius: 34,
    backgroundColor: colors.white,
    boxShadow: '0 2px 8px #000E1826',
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: 30, height: 30 },
  name: { marginTop: 2, fontSize: 11, color: colors.text },
});
