/*
 * Shows the account card at the head of Me and, below it, an entry that opens a sheet of reports.
 * What the sheet offers and where a choice leads are fixed per app type in portrait; the sheet
 * hands the chosen value to the matching open function, which navigates. The entry needs a login,
 * the main brand and a school that has the function.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { isMainBrand } from '@/config/edition';
import { navigate } from '@/nav/navigation';
import { AppType, isTeacher } from '@/platform/appType';
import { chooseOnlineTypeComponentName, ChoosOnlineType } from '@/popup/choosers/ChoosOnlineType';
import { defineSheet } from '@/popup/define';
import { useStuAppMenus } from '@/service/appMenus';
import { getLoginStatus, useLogin } from '@/store/loginState';
import { SmallButton } from '@/ui/buttons/SmallButton';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { arrow_right } from '@/ui/images';
import { online_types, portrait_entry } from '@/ui/images/tab';
import { useColumnWidth } from '@/ui/layout/column';
import { Avatar } from '@/ui/pictures/Avatar';
import { openChooseSubjects } from '@/view/evaluation/classroom/openChooseSubjects';

/**
 * The value is what ties a line of the sheet to its action: the open functions compare against it,
 * so the three must stay distinct.
 */
const smartClassroom = { name: '智慧课堂', value: 1, icon: online_types[0] };
const evaluation = { name: '综合测评', value: 2, icon: online_types[1] };
const learnReport = { name: '学情报告', value: 3, icon: online_types[2] };

function openForStudent(value: number) {
  if (value === smartClassroom.value) return openChooseSubjects();
  // The login state is read at the moment of the choice, because this runs outside any component
  // and can't use the hook. Without a chosen student every field is undefined and the route still
  // opens.
  const { name, id, organClass, sex } = getLoginStatus().student ?? {};
  navigate('Comprehensive', { student: { name, id, classId: organClass?.id, sex } });
}

function openForTeacher(value: number) {
  // Value 3 opens the report; 1 and 2 both open the list of students, with isFromSmart true for 1
  // and false for 2.
  if (value === learnReport.value) navigate('LearnReport');
  else navigate('StudentList', { isFromSmart: value === smartClassroom.value });
}

/**
 * Evaluated once when the module loads, so the app type must be settled by then. Students are not
 * offered the third report.
 */
const portrait = AppType({
  xq: { titles: [smartClassroom, evaluation], open: openForStudent },
  xqteacher: { titles: [smartClassroom, evaluation, learnReport], open: openForTeacher },
});

const chooseOnlineType = defineSheet(chooseOnlineTypeComponentName, ChoosOnlineType);
const choosePortrait = () => chooseOnlineType({ titles: portrait.titles, submit: portrait.open });

/** What the server tells about a student, as pictures with the words in them. */
function PortraitEntry() {
  const width = useColumnWidth('list');
  // The divisors are width to height ratios. In a column of 360, a teacher's picture is 336 wide
  // and about 53 high, and a student's is 156 wide and about 61 high, which leaves room for a
  // second one beside it.
  const entryWidth = isTeacher() ? width - 24 : (width - 48) / 2;
  const size = { width: entryWidth, height: entryWidth / (isTeacher() ? 6.323 : 2.539) };
  return (
    <TouchableWithoutFeedback onPress={choosePortrait} accessibilityLabel="用户画像">
      <View style={styles.entry}>
        <Image source={AppType(portrait_entry)} style={size} />
      </View>
    </TouchableWithoutFeedback>
  );
}

/** Who is signed in, and where. */
export function MeHeader() {
  const { isLogin, user, organ, student } = useLogin();
  const { containName } = useStuAppMenus();
  // An empty name falls back to the prompt as well, which ?? would not do.
  const place = isTeacher() ? organ?.organDomain.name || '请选择学校' : student?.name || '请选择学生';
  return (
    <>
      <TouchableWithoutFeedback onPress={() => navigate('ModifyUserInfo')}>
        <View style={styles.card}>
          <Avatar person={user} size={60} />
          <View style={styles.texts}>
            <Text style={styles.name} numberOfLines={1}>
              {isLogin ? user?.name : '立即登录'}
            </Text>
            {isLogin && (
              <Text style={styles.place} numberOfLines={1}>
                {place}
              </Text>
            )}
          </View>
          {isLogin &&
            (isTeacher() ? (
              <Image source={arrow_right} style={styles.arrow} />
            ) : (
              <SmallButton title={student?.name ? '切换学生' : '选择学生'} onPress={() => navigate('ChooseStudent')} />
            ))}
        </View>
      </TouchableWithoutFeedback>
      {isLogin && isMainBrand && containName('用户画像') && <PortraitEntry />}
    </>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, height: 100, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, marginHorizontal: 14, gap: 6 },
  name: { fontSize: 20, fontWeight: 'bold', color: colors.text },
  place: { fontSize: 14, color: colors.secondary },
  arrow: { width: 18, height: 18 },
  entry: { marginLeft: 12, marginTop: 4, alignSelf: 'flex-start' },
});
