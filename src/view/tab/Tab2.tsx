/*
 * Builds the rows of the user's own page and draws them under a header. Small builders make the
 * rows, AppType holds one list for each of the two apps, and the school's menus then filter the
 * chosen list by title. The common rows are built once and spread into both lists.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { edition, isMainBrand } from '@/config/edition';
import { isAdministrator } from '@/domain/account/user';
import type { AppUpgradeInfo } from '@/domain/shell/upgrade';
import { navigate } from '@/nav/navigation';
import type { PlainRouteName } from '@/nav/routeParams';
import { AppType } from '@/platform/appType';
import { PenName } from '@/platform/clientTexts';
import { Toast } from '@/popup/Toast';
import { useStuAppMenus } from '@/service/appMenus';
import { handlerUpdateApp } from '@/service/notices/UpdateAlert';
import { useCheckUpdate } from '@/service/notices/updateCheck';
import { callNumber } from '@/service/people/callNumber';
import { useLogin } from '@/store/loginState';
import { colors } from '@/ui/colors';
import { me_menu, me_sky } from '@/ui/images/tab';
import { column } from '@/ui/layout/column';
import { MenuRows, type MenuRow } from '@/ui/rows/MenuRows';
import { MeHeader } from './MeHeader';
import { MenusFailure } from './MenusFailure';

/**
 * A row whose tap opens a route. Its type is PlainRouteName because navigate gets no parameters
 * here.
 */
const page = (title: string, picture: keyof typeof me_menu, route: PlainRouteName, shown = true): MenuRow => ({
  title,
  icon: me_menu[picture],
  shown,
  onPress: () => navigate(route),
});

/**
 * While no answer has come, detail is undefined. After that it tells of a new version or shows the
 * installed one.
 */
function updateRow(info?: AppUpgradeInfo): MenuRow {
  // Both the detail and the tap go by this one value, so they can't disagree about the same
  // answer.
  const isOffered = info?.appUpgrade;
  return {
    title: '检查更新',
    icon: me_menu.update,
    detail: info && (isOffered ? '有新版本更新' : `V${edition.version}`),
    onPress: () => (isOffered ? handlerUpdateApp(info) : Toast.success('当前已是最新版本!')),
  };
}

/**
 * Without a number, shown is false; the fallback in onPress covers the case that the optional type
 * still allows.
 */
const schoolRow = (mobile?: string): MenuRow => ({
  title: '联系学校',
  icon: me_menu.school,
  shown: !!mobile,
  onPress: () => callNumber(mobile ?? ''),
});

/** Me: the user's own functions, as far as the school has them. */
export default function Tab2() {
  // The student is used for the school's number in one list and the user in the other, so each app
  // names its own contact.
  const { user, student } = useLogin();
  const { containName } = useStuAppMenus();
  const update = updateRow(useCheckUpdate(true));
  const common = [
    page(PenName, 'pen', 'PenList'),
    page('意见反馈', 'feedback', 'FeedBack'),
    update,
    page('关于我们', 'about', 'About', isMainBrand),
  ];
  // Both lists are built on each render, whichever app runs, so nothing in them may rely on the
  // other app's data; hence the optional chains.
  const rows = AppType({
    xq: [
      page('家长资料', 'profile', 'ModifyUserInfo'),
      page('学生资料', 'student', 'ModifyStudentInfo'),
      page('关联学生', 'link', 'AssociatedStudent'),
      page('助学微课', 'lessons', 'StuMiclessons'),
      page('数趣坊', 'games', 'Intellignce'),
      ...common,
      schoolRow(student?.organDomain?.contactMobile),
    ],
    xqteacher: [
      ...common,
      page('板书笔迹', 'board', 'CourseVideo'),
      page('微课视频', 'lessons', 'Miclessons'),
      page('邀请码', 'invitation', 'InvitationList', isAdministrator(user)),
      schoolRow(user?.organDomain?.contactMobile),
    ],
  });
  // A row's title is also the key that containName looks up, so changing its wording changes
  // whether the row passes the filter. This filter is separate from the row's own shown flag,
  // which stays on the row and goes to MenuRows.
  return (
    <View style={styles.page}>
      <Image source={me_sky} resizeMode="stretch" style={styles.sky} />
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <MeHeader />
        <MenusFailure />
        <MenuRows
          rows={rows
            .filter(({ title }) => containName(title))
            .map((row) => ({ ...row, hideLine: true, contentStyle: styles.row }))}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  sky: { position: 'absolute', width: '100%', height: 200 },
  content: { ...column.list, paddingBottom: 24 },
  row: { marginHorizontal: 12 },
});
