/*
 * Draws the students' bar: the user, the chosen child with a way to change it, two icon buttons
 * and a running line with school, grade and class. Signed out, it hands over to HomeTopView. The
 * running line is left out when the default organisation is both the current and the only one, and
 * the bar is then lower.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserOrgans } from '@/api/account/organs';
import { useUserStudents } from '@/api/account/students';
import { settings } from '@/config/build';
import { navigate } from '@/nav/navigation';
import { openScanner } from '@/nav/openScanner';
import { useLogin } from '@/store/loginState';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { refresh } from '@/ui/images';
import { Avatar } from '@/ui/pictures/Avatar';
import { HomeTopView, TopButton } from './HomeTopView';
import { MarqueeComponent } from './MarqueeComponent';

/** Who is signed in, for which child, and where that child goes to school. */
export function StuHomeTopView() {
  const { top } = useSafeAreaInsets();
  const { isLogin, user, organ, student } = useLogin();
  const organs = useUserOrgans(isLogin).list;
  // Only the number matters here: the switch picture appears when a child is chosen and there is
  // more than one. While the list is still loading it counts as none.
  const { data: students } = useUserStudents(isLogin);
  // This has to come after the hooks above, since React needs the same hooks in the same order on
  // each render, signed in or not.
  if (!isLogin) return <HomeTopView />;

  // Whoever belongs to no school stands in the public one alone.
  const hasSchool = !(organ?.id === settings.defaultOrganId && organs.length === 1);
  const { organClass } = student ?? {};
  // Missing parts turn into empty text: a school and a class without a grade are simply joined,
  // and with nothing known the line is empty.
  const place = [organ?.organDomain.name, organClass?.grade?.name, organClass?.name].join('');
  // Without the running line the bar is 74 high and starts 16 lower, taking 90 below the inset in
  // place of 100.
  return (
    <View style={[styles.bar, hasSchool ? { marginTop: top, height: 100 } : { marginTop: top + 16, height: 74 }]}>
      <Avatar person={user} size={51} />
      <View style={styles.texts}>
        <TouchableWithoutFeedback onPress={() => navigate('ModifyUserInfo')}>
          <Text style={styles.name} numberOfLines={1}>
            {user?.name}
          </Text>
        </TouchableWithoutFeedback>
        <TouchableWithoutFeedback onPress={() => navigate('ChooseStudent')}>
          <View style={styles.student}>
            <Text style={styles.studentName} numberOfLines={1}>
              {student?.name ?? '请选择学生'}
            </Text>
            {!!student && (students?.length ?? 0) > 1 && <Image source={refresh} style={styles.switch} />}
          </View>
        </TouchableWithoutFeedback>
      </View>
      <View>
        <View style={styles.buttons}>
          <TopButton icon="scan" title="扫一扫" onPress={() => void openScanner()} />
          <TopButton icon="me" title="我的" onPress={() => navigate('Me')} />
        </View>
        {hasSchool && <MarqueeComponent text={place} speed={70} width={150} />}
      </View>
    </View>
  );
}

/**
 * The negative margin of the buttons takes back 8 of the bar's 16, leaving them 8 from the edge as
 * in HomeTopView, while the running line keeps the full 16.
 */
const styles = StyleSheet.create({
  bar: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginHorizontal: 12, gap: 2 },
  name: { paddingVertical: 4, fontSize: 18, fontWeight: 'bold', color: colors.text },
  student: { paddingVertical: 4, flexDirection: 'row', alignItems: 'center' },
  studentName: { flexShrink: 1, fontSize: 14, color: colors.secondary },
  switch: { marginLeft: 6, width: 14, height: 14 },
  buttons: { marginRight: -8, flexDirection: 'row', justifyContent: 'flex-end' },
});
