/*
 * Switches school or child while the network fails, and checks that the app and the school end up
 * agreeing on who is in use. The table `switches` feeds two loops, one for a lost reply and one
 * for a call that never arrives; a last test covers a switch back that fails while feedback is
 * being typed. What the screen shows is compared with what the school itself answers under the
 * app's login.
 */
import type { Page } from '@playwright/test';
import { TestDevice } from '../../school/testDevice';
import { expect, test, type Device, type School } from '../fixtures';
import { lose } from '../shared/lose';

/** The next call of a path is carried out, and the network goes before its reply comes. */
const goOfflineAfter = (page: Page, path: RegExp) =>
  page.route(
    path,
    async (route) => {
      // The fetch lets the school carry out the change; the abort then keeps its reply from the
      // app. The network goes off in between, so that whatever the app tries on seeing the failure
      // fails as well.
      await route.fetch();
      await page.context().setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );

/** Asks the school in the name of the login that the app holds. */
async function askAsApp<T>(school: School, path: string) {
  // The newest call with a token counts, since calls before the login may have none. The app must
  // have made one already, or this throws.
  const token = (await school.asked()).findLast(({ headers }) => headers.authorization)!.headers.authorization!;
  return Object.assign(new TestDevice(school), { token }).get<T>(path);
}

/**
 * `other` lists the taps that make the switch. Its first is the new name; the child's needs a
 * confirmation after it.
 */
const switches = [
  {
    what: 'the school',
    open: (device: Device) => device.openAsTeacher('刘洋', { organ: '第一中学' }),
    path: /addUserUseOrgan$/,
    own: '第一中学',
    other: ['第二中学'],
    inUse: async (school: School) =>
      (await askAsApp<{ useOrganName: string }>(school, '/osmdb/wsRest/checkWsToken')).useOrganName,
  },
  {
    what: 'the child',
    open: (device: Device) => device.openAsParent('陈静', { child: '小明' }),
    path: /addUserUseStudent$/,
    own: '小明',
    other: ['小红', '确定'],
    inUse: async (school: School) =>
      (await askAsApp<{ student: { name: string } }>(school, '/xqdb/xqUserStudent/xqUserHasStudentInCache')).student
        .name,
  },
];

for (const { what, open, path, own, other, inUse } of switches)
  for (const [when, goOn] of [
    ['once the network is back', (device: Device) => device.back()],
    ['after a restart', async ({ page }: Device) => void (await page.reload())],
  ] as const)
    test(`after a switch of ${what} that got lost, that which the app names holds ${when}`, async ({
      device,
      page,
      school,
    }) => {
      // The socket would tell the school which child it is about.
      await page.routeWebSocket(/./, (socket) => void socket.close());
      await school.givePens();
      await open(device);
      await device.tap(own);
      await goOfflineAfter(page, path);
      for (const step of other) await device.tap(step);
      await device.sees('请检查网络后重试');
      await device.rest();
      await page.context().setOffline(false);
      await goOn(device);
      await device.sees(own);
      // The lost call left the school on the other one, and the app may put that right only after
      // its screen shows the old name, hence the polling.
      await expect.poll(() => inUse(school)).toBe(own);
    });

for (const { what, open, path, own, other } of switches)
  test(`${what} that can't be changed at the moment stands in the way of nothing else`, async ({
    device,
    page,
    school,
  }) => {
    await page.routeWebSocket(/./, (socket) => void socket.close());
    await school.givePens();
    await open(device);
    await device.tap(own);
    // Without `times` this stays in force after the reload too. The call never reaches the school,
    // so nothing has changed there.
    await page.route(path, (route) => route.abort());
    for (const step of other) await device.tap(step);
    await device.sees('请检查网络后重试');
    await page.reload();
    await device.tap(own);

    // The school has changed it this time, and won't change it back.
    await lose(page, path);
    for (const step of other) await device.tap(step);
    await device.sees(`已切换到${other[0]}`);
    await device.tap(other[0]!);
    await device.sees(own);
  });

test('what is typed after a failed switch can be sent, though the way back gets lost at first', async ({
  device,
  page,
}) => {
  await device.openAsTeacher('刘洋', { organ: '第一中学' });
  await device.tap('第一中学');
  let type!: () => void;
  const typed = new Promise<void>((resolve) => (type = resolve));
  // Holds this call open until `type()` runs, so it fails only after the feedback has been filled
  // in.
  await page.route(/addUserUseOrgan$/, (route) => typed.then(() => route.abort()), { times: 1 });
  await lose(page, /addUserUseOrgan$/);
  await device.tap('第二中学');
  await device.sees('请检查网络后重试');
  await device.back();
  await device.press('我的');
  await device.tap('意见反馈');
  await page.getByPlaceholder('请描述您的问题或建议').fill('笔迹很清楚');
  type();
  await device.press('提交');
  await device.sees('提交成功');
});
