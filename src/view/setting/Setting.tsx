/*
 * Puts together the settings menu: cache cleaning and pen width for everyone, developer rows
 * according to build, server and role, and account actions for signed-in users. Cache size and pen
 * width come from hooks, so their rows refresh when the values change. Clearing the cache, signing
 * out and closing the account each wait for a confirmation before anything happens.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useUserConsumerMutation } from '@/api/account/account';
import { newestOwnWork } from '@/api/works/workLists';
import { packageRecord, settings } from '@/config/build';
import { penWidthTitles } from '@/config/constants';
import { penWidthKey } from '@/config/storageKeys';
import { navigate, popToTop } from '@/nav/navigation';
import type { PlainRouteName } from '@/nav/routeParams';
import { resetBluetooth } from '@/pen/penService';
import { isTeacher } from '@/platform/appType';
import { clearCacheModule } from '@/platform/storage/clearCache';
import { useStoredNumber } from '@/platform/storage/storage';
import { confirm } from '@/popup/confirm';
import { defineSheet } from '@/popup/define';
import { WheelSheet } from '@/popup/sheets/WheelSheet';
import { Toast } from '@/popup/Toast';
import { logout } from '@/store/loginChanges';
import { useIsLogin } from '@/store/loginState';
import { isDev, logEnable } from '@/store/serverType';
import { Button } from '@/ui/buttons/Button';
import { TextButton } from '@/ui/buttons/TextButton';
import { colors } from '@/ui/colors';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows, type MenuRow } from '@/ui/rows/MenuRows';

/**
 * Names the sheet under which the wheel is registered for choosing the pen width.
 */
const choosePenWidthComponentName = 'ChoosePenWidth';
const choosePenWidth = defineSheet(choosePenWidthComponentName, WheelSheet);

/**
 * A row that only opens a screen. The route type admits plain names only, and the shown flag lets
 * the list below state its conditions in place.
 */
const page = (title: string, route: PlainRouteName, shown: boolean): MenuRow => ({
  title,
  shown,
  onPress: () => navigate(route),
});

/** Nothing else leads to that screen; it gets the teacher's newest work. */
const showUploadSuccess = () =>
  newestOwnWork.start(undefined, {
    opens: (work) => (work ? navigate('UploadSuccess', { qbId: work.id }) : Toast.error('暂无作业数据')),
  });

/**
 * The conditions are evaluated once, when the module loads. A later change of server type or role
 * does not alter these rows until the app starts again.
 */
const developerRows: MenuRow[] = [
  page('切换客户端', 'Client', isDev || packageRecord.dynamicClient),
  page('切换服务器', 'Service', isDev),
  { title: '重置蓝牙', shown: isDev, onPress: () => void resetBluetooth() },
  page('禾川纸笔', 'TeaPenWork', isDev && isTeacher()),
  page('设备信息', 'Memory', isDev),
  { title: '上传成功页', shown: isDev && isTeacher(), onPress: showUploadSuccess },
  page('错题简报', 'WrongQuestionsReport', isDev && isTeacher()),
  page('通用题卡', 'CardTempList', isDev && isTeacher()),
  page('查看日志', 'LogList', logEnable),
  page('作业列表', 'WorkManager', isDev),
  page('请求日志', 'NetworkLogger', isDev),
];

/**
 * Keeps the cache size as ready-made text, read on opening and again after a successful cleaning.
 * It starts empty, so the row has no detail until the size is known.
 */
function useCache() {
  const [size, setSize] = useState('');
  // A host without the module has no size to show.
  const readSize = () => void clearCacheModule.getCacheSize().then(setSize, () => undefined);
  useEffect(readSize, []);
  async function clear() {
    if (!(await confirm({ title: '确定要清空缓存？' }))) return;
    // A rejection is turned into false, so a failed cleaning and one that reports false end alike:
    // the old size stays and nothing is thrown.
    if (await clearCacheModule.clearCache().catch(() => false)) readSize();
  }
  return { size, clear };
}

/**
 * Declining leaves the session untouched. After confirming, the login state is cleared before the
 * navigation returns to the first screen.
 */
async function signOut() {
  if (!(await confirm({ title: '确定退出登录吗？' }))) return;
  logout();
  popToTop();
}

/**
 * The warning and the hotline from the build settings go into the dialog's title. The request
 * starts only after confirmation, and this function does not wait for its result.
 */
async function closeAccount() {
  const warning = '注销后您的所有数据将被彻底删除，想要恢复账号请联系客服：';
  const title = `确定要注销账号吗？\n${warning}${settings.customerHotline}`;
  if (await confirm({ title, submitTitle: '注销' })) useUserConsumerMutation.start();
}

export default function Setting() {
  const isLogin = useIsLogin();
  const { size, clear } = useCache();
  // The stored number is an index into the title list, not a width. With nothing stored it is 0,
  // the first title.
  const [penWidth = 0, setPenWidth] = useStoredNumber(penWidthKey);
  const rows: MenuRow[] = [
    { title: '清理缓存', detail: size, onPress: () => void clear() },
    {
      title: '笔迹粗细',
      detail: penWidthTitles[penWidth],
      // The wheel opens at the current index and saves through the storage hook, which also
      // updates the detail text of this row.
      onPress: () => choosePenWidth({ data: penWidthTitles, index: penWidth, save: setPenWidth }),
    },
    ...developerRows,
  ];
  // The menu is there without a login; the buttons below it need one, and switching school also
  // needs a teacher.
  return (
    <RowsPage>
      <MenuRows rows={rows} />
      {isLogin && (
        <>
          <View style={styles.buttons}>
            {isTeacher() && (
              <Button
                title="切换学校"
                enabled
                onPress={() => navigate('ChooseOrgan')}
                containStyle={styles.button}
                textStyle={styles.switch}
              />
            )}
            <Button
              title="退出登录"
              enabled
              onPress={() => void signOut()}
              containStyle={styles.button}
              textStyle={styles.signOut}
            />
          </View>
          <TextButton title="注销帐号" color={colors.hint} onPress={() => void closeAccount()} style={styles.close} />
        </>
      )}
    </RowsPage>
  );
}

const styles = StyleSheet.create({
  buttons: { flexGrow: 1, marginTop: 24, marginHorizontal: 16, gap: 12 },
  button: { height: 48, borderRadius: 8, backgroundColor: colors.white },
  switch: { fontSize: 16, color: colors.primary },
  signOut: { fontSize: 16, color: colors.danger },
  close: { alignSelf: 'center', padding: 16 },
});
