/*
 * Shows the avatar, the name or an invitation to sign in, and up to three icon buttons. Login
 * state, app type and the review state together decide which parts appear, and each press leads to
 * a route or opens the scanner. TopButton is shared with the students' bar, so a change to its
 * size shows in both.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useUserOrgans } from '@/api/account/organs';
import { navigate } from '@/nav/navigation';
import { openScanner } from '@/nav/openScanner';
import { isTeacher } from '@/platform/appType';
import { useUnderReview } from '@/service/notices/updateCheck';
import { useLogin } from '@/store/loginState';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { refresh } from '@/ui/images';
import { top_bar } from '@/ui/images/tab';
import { Avatar } from '@/ui/pictures/Avatar';

/** The bar above the home page: who is signed in, and the ways to register, scan and Me. */
export function HomeTopView() {
  const { top } = useSafeAreaInsets();
  const { isLogin, user, organ } = useLogin();
  // The list only serves to decide on the switch picture, which needs a chosen school and at least
  // two to choose from.
  const organs = useUserOrgans(isLogin).list;
  const { isUnderReview } = useUnderReview();
  // Signed out, a teacher gets only the button for Me, and a student gets scanning as well. Signed
  // in, a teacher gets all three and a student the same two as before. During a review only Me is
  // left for either. The school's line is a touchable inside another one, so a press on it opens
  // ChooseOrgan and not the user's details.
  return (
    <View style={[styles.bar, { marginTop: top }]}>
      <Avatar person={user} size={48} />
      {/* Another button than before the login: the press that led there doesn't make one on it a second press. */}
      <TouchableWithoutFeedback key={String(isLogin)} onPress={() => navigate('ModifyUserInfo')}>
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={1}>
            {isLogin ? user?.name : '立即登录'}
          </Text>
          {isLogin && (
            <TouchableWithoutFeedback onPress={() => navigate('ChooseOrgan')}>
              <View style={styles.organ}>
                <Text style={styles.organName} numberOfLines={1}>
                  {organ?.organDomain.name ?? '请选择学校'}
                </Text>
                {!!organ && organs.length > 1 && <Image source={refresh} style={styles.switch} />}
              </View>
            </TouchableWithoutFeedback>
          )}
        </View>
      </TouchableWithoutFeedback>
      {isTeacher() && isLogin && !isUnderReview && (
        <TopButton
          icon="register"
          title="加入学校"
          onPress={() => navigate('TeacherRegister', { codeRegister: true })}
        />
      )}
      {(!isTeacher() || isLogin) && !isUnderReview && (
        <TopButton icon="scan" title="扫一扫" onPress={() => void openScanner({ isSave: !isTeacher() })} />
      )}
      <TopButton icon="me" title="我的" onPress={() => navigate('Me')} />
    </View>
  );
}

interface TopButtonProps {
  icon: keyof typeof top_bar;
  /**
   * Not drawn anywhere: it is the accessibility label, and the picture alone would tell a screen
   * reader nothing.
   */
  title: string;
  onPress: () => void;
}

export const TopButton = ({ icon, title, onPress }: TopButtonProps) => (
  <ButtonImage
    source={top_bar[icon]}
    accessibilityLabel={title}
    style={styles.icon}
    containerStyle={styles.button}
    onPress={onPress}
  />
);

/**
 * The texts take the width that the avatar and buttons leave, so a long name is cut to one line
 * and can't push the buttons off the bar.
 */
const styles = StyleSheet.create({
  bar: { height: 74, paddingLeft: 16, paddingRight: 8, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, height: '100%', marginHorizontal: 12, justifyContent: 'center', gap: 4 },
  name: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  organ: { flexDirection: 'row', alignItems: 'center' },
  organName: { flexShrink: 1, fontSize: 14, color: colors.secondary },
  switch: { marginLeft: 6, width: 14, height: 14 },
  button: { width: 40, height: 44 },
  icon: { width: 24, height: 24 },
});
